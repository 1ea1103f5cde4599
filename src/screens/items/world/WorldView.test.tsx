// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { MemoryRouter } from "react-router";
import { afterEach, expect, test, vi } from "vitest";
import { DEFAULT_DATABASE } from "../../../../shared/database/settings";
import { forgetChoices } from "../../../choices/use-kept-choice";
import { loadItemIndex } from "../../../database/item-index";
import { WorldView } from "./WorldView";
import { worldCredit } from "./world-sections";

afterEach(() => {
  vi.useRealTimers();
  cleanup();
  forgetChoices();
});

async function openWorld() {
  const props = {
    index: await loadItemIndex(),
    prices: DEFAULT_DATABASE.prices,
    patch: async () => DEFAULT_DATABASE,
  };
  render(<WorldView {...props} />, { wrapper: MemoryRouter });
  await screen.findByText("25 entries · 227 notes");
}
const press = (name: RegExp) => act(() => fireEvent.click(screen.getByRole("button", { name })));
/** A section's data may come later than its heading. */
const search = (name: string) => screen.findByRole<HTMLInputElement>("searchbox", { name });
const type = async (name: string, value: string) =>
  fireEvent.change(await search(name), { target: { value } });

test("what is open and how it is filtered is there again", async () => {
  await openWorld();
  press(/^Legion levels/);
  press(/^Quests/);
  await type("Search quests", "fence");
  await type("Search Hall decorations", "nezekan");
  const found = screen.getByText(/ of 275 quests$/).textContent;

  press(/^Quests/);
  expect(screen.queryByText(found ?? "")).toBeNull();
  press(/^Quests/);
  expect(screen.getByText(found ?? "")).toBeTruthy();

  cleanup();
  await openWorld();
  expect(screen.getByText(found ?? "")).toBeTruthy();
  expect((await search("Search Hall decorations")).value).toBe("nezekan");
});

test.each([
  ["2026-10-20", 1],
  ["2026-11-20", 0],
])("on %s, %i links lead from a pass that ends in between to its timer", async (now, links) => {
  vi.setSystemTime(now);
  await openWorld();
  press(/^Passes/);
  await screen.findByText(/^Daeva Pass EXP.* on the Checklist/);
  expect(screen.queryAllByText(/^Planet's Call pass on Timers/)).toHaveLength(links);
});

test("credits stand in the page's order, not in that of opening", () => {
  const [quests, lore] = [worldCredit(["quests"]), worldCredit(["lore"])];
  expect(worldCredit(["lore", "quests"])).toBe(`${quests}\u00a0· ${lore}`);
  expect(worldCredit([])).toContain("Passes, the in-game shop and Lore");
});
