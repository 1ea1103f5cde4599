import type { ChecklistTask, CustomTask } from "./types";

/** Clears that the game counts on one row. */
export const RUNS_MAX = 99;

/** How often a row is done until it is ticked. */
export function targetOf({ count }: Pick<ChecklistTask | CustomTask, "count">): number {
  return Math.max(1, count ?? 1);
}

/** Nobody publishes how many runs such a row has: it counts them, and the tick stays the player's. */
export function countsRuns({ wire, count }: ChecklistTask): boolean {
  return wire !== null && count === null;
}
