// @vitest-environment happy-dom
import { act, fireEvent, render, screen, within } from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import { WorldObjectsView } from "./WorldObjectsView";

const NOTHING = { index: { items: [], byId: new Map() }, prices: {}, patch: vi.fn() };

test("one zone shows its areas: one of them lists its traces, and goes with its zone", async () => {
  const router = createMemoryRouter([{ path: "*", element: <WorldObjectsView {...NOTHING} /> }]);
  render(<RouterProvider router={router} />);
  const press = (name: string | RegExp) => fireEvent.click(screen.getByRole("button", { name }));
  const count = () => screen.getByRole("status").textContent;
  const chosenKinds = () =>
    within(screen.getByRole("group", { name: "Kind" }))
      .getAllByRole("button", { pressed: true })
      .map(chip => chip.textContent);
  await screen.findByText("1,915 places");

  press("Verteron");
  press(/^Villages/);
  screen.getByRole("region", { name: "Verteron: Empyrean traces by area" });
  press(/^Kraka Footpath/);
  expect(count()).toMatch(/^\d\d of 1,915 places in Kraka Footpath$/);
  expect(chosenKinds()).toEqual(["Traces560"]);
  press(/^Kraka Footpath/);
  expect(count()).toBe("560 of 1,915 places");
  expect(chosenKinds()).toEqual(["Traces560"]);

  press("Poeta");
  expect(screen.queryByRole("region")).toBeNull();
  expect(count()).toBe("560 of 1,915 places");

  const [row] = screen.getAllByRole("listitem");
  await act(async () => fireEvent.click(row as Element));
  expect(router.state.location.pathname).toBe("/map/verteron");
  expect(router.state.location.search).toMatch(/^\?row=trace%3A[0-9a-f]{12}$/);
});
