// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import { defaultChecklistSettings } from "../../../../shared/checklist/settings";
import type { ChecklistState } from "../../../../shared/checklist/types";
import { BRIDGE_NAME } from "../../../../shared/constants";
import { loadItemIndex } from "../../../database/item-index";

const listeners = new Set<(state: ChecklistState) => void>();
vi.stubGlobal(BRIDGE_NAME, {
  getChecklist: () => new Promise(() => {}),
  onChecklist(listener: (state: ChecklistState) => void) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
});
const { DungeonsView } = await import("./DungeonsView");
const { CalculatorsView } = await import("../calculators/CalculatorsView");

function play(name: string, itemLevel: number) {
  const character = { key: `1:${name}`, name, main: true, played: { itemLevel, level: 45 } };
  const settings = { ...defaultChecklistSettings(), characters: [character] };
  const state = { settings, you: null } as unknown as ChecklistState;
  act(() => {
    for (const tell of listeners) tell(state);
  });
}

const field = () => screen.getByRole<HTMLInputElement>("textbox", { name: "Item level to check" });
const count = () => screen.getAllByRole("status")[0]?.textContent;

test("one item level holds for the filter and both calculators, the main character’s at first", async () => {
  const props = { index: await loadItemIndex(), prices: {}, patch: vi.fn() };
  const router = createMemoryRouter([{ path: "*", element: <DungeonsView {...props} /> }]);
  render(<RouterProvider router={router} />);
  await screen.findByText("249 dungeons");
  const openTo = (who: string) =>
    screen.getByRole<HTMLButtonElement>("button", { name: `Open to ${who}` });
  expect(openTo("me").disabled).toBe(true);

  play("Ysolde", 2650);
  fireEvent.click(openTo("Ysolde"));
  expect([field().value, count()]).toEqual(["2,650", "6 of 249 dungeons"]);

  fireEvent.keyDown(field(), { key: "ArrowUp" });
  expect([field().value, count()]).toEqual(["2660", "6 of 249 dungeons"]);
  fireEvent.change(field(), { target: { value: "2,800" } });
  openTo("2,800");
  expect(count()).toBe("7 of 249 dungeons");

  // Whoever was chosen once stays, whatever is played.
  play("Maerwyn", 900);
  cleanup();
  const view = <CalculatorsView {...props} />;
  render(<RouterProvider router={createMemoryRouter([{ path: "*", element: view }])} />);
  await screen.findByRole("list", { name: "Gates" });
  expect(field().value).toBe("2,800");
});
