// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import { forgetChoices, keptChoices } from "../choices/use-kept-choice";
import { leaveWayBack } from "../moments/ways-back";
import { WaysBack } from "./WaysBack";

/**
 * A kept list for each name, [1, 2] until something is chosen.
 */
const nodesOf = keptChoices<readonly number[]>([1, 2]);

/**
 * Empties a list and leaves a way back to it. The old value has to be read before the choice, or
 * undo would restore the empty list.
 */
function reset(name: string) {
  const board = nodesOf(name);
  const before = board.now();
  board.choose([]);
  leaveWayBack({ words: name, part: board.now, undo: () => board.choose(before) });
}

// The choices outlive the component, so they are forgotten apart from the unmount.
afterEach(() => {
  cleanup();
  forgetChoices();
});

test("each press has a way back of its own, which closes while there is something newer", () => {
  render(<WaysBack />);
  const shown = () => screen.queryAllByRole("listitem").map(it => it.firstChild?.textContent);
  for (const name of ["One", "Two", "Three"]) act(() => reset(name));
  // Three ways are more than the two that stay unfolded, so the newest stands alone.
  expect(shown()).toEqual(["Three"]);
  expect(screen.getByRole("status").textContent).toContain("Three");
  fireEvent.click(screen.getByText("Show all 3"));
  expect(shown()).toEqual(["Three", "Two", "One"]);
  // A newer choice in the same list closes its way, as undo would now overwrite [7].
  act(() => nodesOf("Two").choose([7]));
  expect(shown()).toEqual(["Three", "One"]);
  const [undo] = screen.getAllByRole("button", { name: "Undo" }) as [HTMLElement];
  // A double click is for the first alone.
  for (const detail of [1, 2]) fireEvent.click(undo, { detail });
  expect(nodesOf("Three").now()).toEqual([1, 2]);
  // What took its place was told when it came.
  expect(screen.getByRole("status").textContent).toBe("");
  // The list is again as the reset left it, so its way opens once more, without being read out as
  // new.
  act(() => nodesOf("Two").choose([]));
  expect(shown()).toEqual(["Two", "One"]);
  fireEvent.click(screen.getAllByRole("button", { name: "Leave it so" })[0] as HTMLElement);
  expect(shown()).toEqual(["One"]);
  // "Leave it so" drops the way and leaves the list empty.
  expect(nodesOf("Two").now()).toEqual([]);
});
