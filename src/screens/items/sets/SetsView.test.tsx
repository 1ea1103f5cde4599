// @vitest-environment happy-dom
import { fireEvent, render, screen, within } from "@testing-library/react";
import { MemoryRouter } from "react-router";
import { expect, test, vi } from "vitest";
import { loadItemIndex } from "../../../database/item-index";
import { SetsView } from "./SetsView";

test("a click opens a piece at its highest grade or at another, and closes it again", async () => {
  const { items } = await loadItemIndex();
  // The index lacks the highest grade of the chalice.
  const byId = new Map(items.map(item => [item.id, item]));
  // Without this record the chalice's row has nothing to pick, while the chip of its Epic grade
  // still works.
  byId.delete(810130001);
  // The item list stays whole and only the map is short: the view finds the pick in the list, the
  // cards their records in the map.
  render(
    <MemoryRouter>
      <SetsView index={{ items, byId }} prices={{}} patch={vi.fn()} />
    </MemoryRouter>,
  );
  const set = within(screen.getByRole("region", { name: "Primal Vigor" }));
  /** The drawer follows a press a moment later. */
  const opens = (words: string) =>
    vi.waitFor(() => expect(screen.queryByRole("dialog")?.textContent ?? "").toContain(words));
  // The labels of the chips that are on in this set, so a test of the list also shows that no
  // second chip is lit.
  const pressed = () =>
    set.queryAllByRole("button", { pressed: true }).map(it => it.getAttribute("aria-label"));

  fireEvent.click(set.getByText("Chalice of Vigor"));
  expect(pressed()).toEqual([]);
  fireEvent.click(set.getByRole("button", { name: "Chalice of Vigor, Epic" }));
  // A no-break space stands before the dot; an ordinary one wouldn't match.
  await opens("Epic\u00a0· Chalice");
  expect(pressed()).toEqual(["Chalice of Vigor, Epic"]);
  // The second press of a double click doesn't close it again.
  fireEvent.click(set.getByRole("button", { name: "Chalice of Vigor, Epic" }), { detail: 2 });
  // `detail` is the browser's click count. Were the click with 2 taken as a press, the list would
  // be empty here.
  expect(pressed()).toEqual(["Chalice of Vigor, Epic"]);

  fireEvent.click(set.getByText("Bell of Vigor"));
  await opens("Unique\u00a0· Bell");
  // Row and chip share one pick, so the chip closes what the row's name opened.
  fireEvent.click(set.getByRole("button", { name: "Bell of Vigor, Unique" }));
  await vi.waitFor(() => expect(screen.queryByRole("dialog")).toBeNull());
});
