import type { FillGoal } from "../goal";
import type { AfterGoal } from "../settings";
import {
  type FillContext,
  goalValuesOf,
  keepValuesOf,
  secondaryGoalOf,
  type Worths,
} from "./worths";

/**
 * What a fill wants, one thing before the other, as one whole number for each node:
 * a set with the larger sum has more of the goal or, with as much of that, more of
 * what comes next.
 */
export interface GoalLevels {
  readonly values: Worths;
  /** The goal first. */
  readonly levels: readonly Worths[];
  /** What one of each level counts in `values`; the last is 1. */
  readonly multipliers: readonly number[];
  /** What the goal's worths were multiplied by before they were rounded. */
  readonly scale: number;
}

interface GoalLevel {
  readonly worths: Worths;
  readonly scale: number;
}

/** Worths become whole numbers, so that sums are exact and sets compare without a tolerance. */
const GOAL_SCALES: Readonly<Record<FillGoal["kind"], number>> = {
  dps: 1000,
  top: 1,
  pick: 10_000,
};

/** From here on a double skips whole numbers. */
const TOO_LARGE = 2 ** 53;

export function goalLevelsOf(
  goal: FillGoal,
  then: AfterGoal,
  context: FillContext,
): GoalLevels | null {
  const levelOf = (goal: FillGoal) => ({
    worths: goalValuesOf(goal, context),
    scale: GOAL_SCALES[goal.kind],
  });
  const second = secondaryGoalOf(goal, then);
  return stackGoals(levelOf(goal), [
    ...(second ? [levelOf(second)] : []),
    ...(context.mode === "scratch" ? [{ worths: keepValuesOf(context), scale: 1 }] : []),
  ]);
}

/** Null when the worths are too many and too fine to be told apart. */
export function stackGoals(goal: GoalLevel, lower: readonly GoalLevel[]): GoalLevels | null {
  const wholeLower = lower.map(({ worths, scale }) => whole(worths, scale));
  let { scale } = goal;
  while (true) {
    const levels = [whole(goal.worths, scale), ...wholeLower];
    const { multipliers, size } = stacked(levels);
    if (size < TOO_LARGE) {
      const values = new Map(
        [...goal.worths.keys()].map(id => [id, combined(id, levels, multipliers)]),
      );
      return { values, levels, multipliers, scale };
    }
    if (scale <= 1) return null;
    scale = Math.max(1, Math.round(scale / 10));
  }
}

function whole(worths: Worths, scale: number): Worths {
  return new Map([...worths].map(([id, worth]) => [id, Math.round(worth * scale)]));
}

/** One of a level counts more than everything below it together. */
function stacked(levels: readonly Worths[]): { multipliers: number[]; size: number } {
  const multipliers: number[] = [];
  let size = 0;
  for (const level of levels.toReversed()) {
    const multiplier = size + 1;
    multipliers.unshift(multiplier);
    size += multiplier * [...level.values()].reduce((sum, value) => sum + value, 0);
  }
  return { multipliers, size };
}

function combined(id: number, levels: readonly Worths[], multipliers: readonly number[]): number {
  return levels.reduce(
    (sum, level, index) => sum + (level.get(id) ?? 0) * (multipliers[index] ?? 0),
    0,
  );
}
