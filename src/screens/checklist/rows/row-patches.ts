import { type ChargeRefill, spendCharge } from "../../../../shared/checklist/charges";
import type { ChecklistRow } from "../../../../shared/checklist/rows";
import { countsRuns } from "../../../../shared/checklist/targets";
import {
  type CharacterPatch,
  type ChargeState,
  PRIORITIES,
  type Priority,
} from "../../../../shared/checklist/types";

/** What a row changes of the character that the tab shows. */
export type RowPatch = Omit<CharacterPatch, "name" | "server">;

/**
 * A change with the instant of its ticks. Left to the main process that would be a little later, and
 * its answer would draw everything again.
 */
export function datedPatch(patch: RowPatch, at: number): RowPatch {
  if (!patch.states) return patch;
  const dated = Object.entries(patch.states).map(([id, state]) => [id, state && { at, ...state }]);
  return { ...patch, states: Object.fromEntries(dated) };
}

/** All done, or nothing again. */
export function tickPatch(row: ChecklistRow): RowPatch {
  return countPatch(row, row.done ? 0 : row.target);
}

/** Null where there is nothing left to count. */
export function stepPatch(row: ChecklistRow, step: 1 | -1): RowPatch | null {
  const count = Math.min(row.target, Math.max(0, row.count + step));
  return count === row.count ? null : countPatch(row, count);
}

/** Takes the game's last tick back, while that is possible. */
export function undoPatch(row: ChecklistRow): RowPatch | null {
  if (!row.undo) return null;
  const { was } = row.undo;
  return row.task && countsRuns(row.task)
    ? countPatch(row, row.count, was)
    : countPatch(row, was, 0);
}

/** One charge less, and one more done. */
export function usedOnePatch(
  row: ChecklistRow,
  state: ChargeState,
  refill: ChargeRefill,
  now: number,
): RowPatch {
  const charges = { [row.id]: spendCharge(state, refill, now) };
  return row.done ? { charges } : { charges, ...countPatch(row, row.count + 1) };
}

export type RowChoice = Priority | "hide" | "edit" | "delete";

/** What the row's menu changes; null for what changes nothing, or is no matter of the row alone. */
export function choicePatch(
  row: ChecklistRow,
  hidden: readonly string[],
  choice: RowChoice,
): RowPatch | null {
  const others = hidden.filter(id => id !== row.id);
  if (choice === "hide") return row.hidden ? null : { hidden: [...others, row.id] };
  const priority = PRIORITIES.find(known => known === choice);
  if (!priority) return null;
  const isOwnPriority = priority === (row.task?.priority ?? "normal");
  return {
    priority: { [row.id]: isOwnPriority ? null : priority },
    // Who gives a hidden row a priority wants to see it.
    ...(row.hidden && { hidden: others }),
  };
}

export function countPatch({ id, runs }: ChecklistRow, count: number, keptRuns = runs): RowPatch {
  return { states: { [id]: keptRuns > 0 ? { count, runs: keptRuns } : { count } } };
}
