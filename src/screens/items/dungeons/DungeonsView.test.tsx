// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import type { ReactElement } from "react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import { startMainProcess } from "../../../../tests/main-process";
import { bridge } from "../../../bridge";
import { startAnew } from "../../../choices/use-kept-choice";
import { loadItemIndex } from "../../../database/item-index";
import { CalculatorsView } from "../calculators/CalculatorsView";
import { DungeonsView } from "./DungeonsView";

const played = (name: string, itemLevel: number) => ({
  name,
  server: 1301,
  played: { className: null, level: 45, itemLevel },
});

function show(element: ReactElement) {
  cleanup();
  render(<RouterProvider router={createMemoryRouter([{ path: "*", element }])} />);
}

const field = () => screen.getByRole<HTMLInputElement>("textbox", { name: "Item level to check" });
const count = () => screen.getAllByRole("status")[0]?.textContent;

test("one item level holds for the filter and both calculators, the main character’s at first", async () => {
  const props = { index: await loadItemIndex(), prices: {}, patch: vi.fn() };
  const openTo = (who: string) =>
    screen.findByRole<HTMLButtonElement>("button", { name: `Open to ${who}` });
  startMainProcess();
  show(<DungeonsView {...props} />);
  expect((await openTo("me")).disabled).toBe(true);
  fireEvent.change(field(), { target: { value: "1,200" } });
  await openTo("1,200");

  const characters = [played("Ysolde", 2650), played("Maerwyn", 900)];
  startMainProcess({ checklist: { characters } });
  show(<DungeonsView {...props} />);
  fireEvent.click(screen.getByRole("button", { name: /^Ysolde/ }));
  fireEvent.click(await openTo("Ysolde"));
  expect([field().value, count()]).toEqual(["2,650", "6 of 249 dungeons"]);

  fireEvent.keyDown(field(), { key: "ArrowUp" });
  expect([field().value, count()]).toEqual(["2660", "6 of 249 dungeons"]);
  fireEvent.change(field(), { target: { value: "2,800" } });
  await openTo("2,800");
  expect(count()).toBe("7 of 249 dungeons");
  fireEvent.click(await openTo("2,800"));
  screen.getByRole("button", { name: "With a gate", pressed: true });
  show(<CalculatorsView {...props} />);
  await screen.findByRole("list", { name: "Gates" });
  expect(field().value).toBe("2,800");

  // The next start begins with the main character's.
  const maerwyn = { name: "Maerwyn", server: 1301, main: true };
  await act(() => bridge.setChecklist({ characters: [maerwyn] }));
  act(startAnew);
  expect(field().value).toBe("900");
});
