// @vitest-environment happy-dom
import { act, fireEvent, render, screen } from "@testing-library/react";
import { createMemoryRouter, Link, Outlet } from "react-router";
import { expect, test, vi } from "vitest";
import { PageRouter } from "../address/PageRouter";
import { lateRoute } from "../address/test-late-route";
import { usePressedWay } from "./use-pressed-way";

function Shell() {
  usePressedWay();
  return (
    <>
      <Link to="/late">Late</Link>
      <Link to="/later">Later</Link>
      <p>Words</p>
      <Outlet />
    </>
  );
}

test("the control pressed last shows that it leads away, until the page is there or called off", async () => {
  const { route, arrive } = lateRoute();
  const later = { ...lateRoute().route, path: "/later" };
  const children = [{ path: "/page", element: "Page" }, route, later];
  const router = createMemoryRouter([{ element: <Shell />, children }], {
    initialEntries: ["/page"],
  });
  render(<PageRouter router={router} />);
  const press = (words: string) => {
    const element = screen.getByText(words);
    // As browsers do it.
    vi.stubGlobal("event", { type: "click", target: element });
    fireEvent.click(element);
    vi.unstubAllGlobals();
  };
  const leading = () =>
    [...document.querySelectorAll("[data-leading]")].map(({ textContent }) => textContent);

  press("Later");
  expect(leading()).toEqual(["Later"]);
  press("Words");
  expect(leading()).toEqual(["Later"]);
  await act(() => router.navigate("/page"));
  expect(leading()).toEqual([]);

  press("Later");
  press("Late");
  expect(leading()).toEqual(["Late"]);
  await act(async () => arrive());
  await screen.findByText("Late page");
  expect(leading()).toEqual([]);
});
