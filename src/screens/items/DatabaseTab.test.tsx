// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { createMemoryRouter } from "react-router";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { startMainProcess } from "../../../tests/main-process";
import { PageRouter } from "../../address/PageRouter";
import { lateRoute } from "../../address/test-late-route";
import { bridge } from "../../bridge";
import { DatabaseTab } from "./DatabaseTab";

beforeEach(() => {
  startMainProcess({ database: { sub: "titles" } });
});
afterEach(cleanup);

async function openTab(...addresses: string[]) {
  const router = createMemoryRouter([{ path: "/items/*", element: <DatabaseTab /> }], {
    initialEntries: addresses,
  });
  render(<PageRouter router={router} />);
  await act(async () => {});
  return router;
}

const tab = (name: string) => screen.getByRole("tab", { name });

test("the tab opens on the section seen last, and keeps each new one once", async () => {
  const sent = vi.spyOn(bridge, "setDatabase");
  const router = await openTab("/items/wings", "/items/nothing-here");
  expect(router.state.location.pathname).toBe("/items/titles");
  expect(sent).not.toHaveBeenCalled();
  await act(() => router.navigate(-1));
  expect(router.state.location.pathname).toBe("/items/wings");
  fireEvent.click(tab("Wings"));
  await act(async () => {});
  expect(sent.mock.calls).toEqual([[{ sub: "wings" }]]);
  expect(tab("Wings").getAttribute("aria-selected")).toBe("true");
});

test("settings that come late call nobody back who is on the way to another tab", async () => {
  const settings = await bridge.getDatabase();
  let answer = (_: typeof settings) => {};
  vi.spyOn(bridge, "getDatabase").mockReturnValue(
    new Promise(resolve => {
      answer = resolve;
    }),
  );
  const { route, arrive } = lateRoute();
  const router = createMemoryRouter([{ path: "/items/*", element: <DatabaseTab /> }, route], {
    initialEntries: ["/items"],
  });
  render(<PageRouter router={router} />);
  void router.navigate("/late");
  await act(async () => answer(settings));
  await act(async () => arrive());
  expect(router.state.location.pathname).toBe("/late");
});

test("the arrow keys go through both rows of sections and open none", async () => {
  await openTab("/items/sets");
  const press = (key: string) => {
    fireEvent.keyDown(document.activeElement as Element, { key });
    return document.activeElement?.textContent;
  };
  tab("Sets").focus();
  expect(["ArrowRight", "Home", "ArrowLeft", "ArrowRight", "End"].map(press)).toEqual([
    "Titles",
    "Items",
    "World",
    "Items",
    "World",
  ]);
  expect(tab("Sets").getAttribute("aria-selected")).toBe("true");
  expect(screen.getAllByRole("tab").filter(({ tabIndex }) => tabIndex === 0)).toEqual([
    tab("Sets"),
  ]);
});

test("an arrow leads from the search to the first row, and back", async () => {
  await openTab("/items/recipes");
  const field = await screen.findByRole("searchbox");
  const [row] = await screen.findAllByRole("listitem");
  field.focus();
  fireEvent.keyDown(field, { key: "ArrowDown" });
  expect(document.activeElement).toBe(row);
  fireEvent.keyDown(row as Element, { key: "ArrowUp" });
  expect(document.activeElement).toBe(field);
});

test("a link brings a search into a section, which remembers it but not in the address", async () => {
  const router = await openTab(`/items/wings?q=glass${"%20".repeat(95)}`);
  const field = await screen.findByDisplayValue<HTMLInputElement>("glass");
  expect(field.value).toHaveLength(80);
  expect(router.state.location.search).toBe("");
  // The rows come a moment after the letters.
  await screen.findByText("2 of 26 wings");

  await act(() => router.navigate("/items/pets"));
  await act(() => router.navigate("/items/wings"));
  expect(screen.getByRole("status").textContent).toBe("2 of 26 wings");
  fireEvent.click(screen.getByRole("button", { name: "Clear filters" }));
  expect(screen.getByRole("status").textContent).toBe("26 wings");
});

test("recipes take no search from a link", async () => {
  await openTab("/items/recipes?q=salt");
  expect((await screen.findByRole<HTMLInputElement>("searchbox")).value).toBe("");
});

test("a drawer stays open while the player is elsewhere, but not for a link to something else", async () => {
  const router = await openTab("/items/npcs");
  const [npc] = await screen.findAllByRole("listitem");
  fireEvent.click(npc as Element);
  await screen.findByRole("dialog");
  for (const [address, drawers] of [
    ["/items/npcs", 1],
    ["/items/npcs?q=krao", 0],
  ] as const) {
    await act(() => router.navigate("/items/wings"));
    await act(() => router.navigate(address));
    expect(screen.queryAllByRole("dialog")).toHaveLength(drawers);
  }
});
