import type { Pool } from "../../../shared/catalog/board";
import type { FillSkill } from "../../../shared/daevanion/fill/request";
import { goalWords } from "../../../shared/daevanion/fill/words";
import type { FillGoal } from "../../../shared/daevanion/goal";
import { counted, numberText } from "../../../shared/words/numbers";

export const POOL_LABELS: Readonly<Record<Pool, string>> = {
  points: "Boards 1 to 4",
  ariel: "Ariel",
  azphel: "Azphel",
};

export const COST_WORDS = "Common 1, Rare 2, Legend 3, Unique 4";

export const STALE_PREVIEW_WORDS =
  "Not applied: the boards changed after this preview. Fill again for a new one";

export function spentWords(spent: number, bar: number): string {
  return `Spent ${numberText(spent)} of ${numberText(bar)}`;
}

export function changeWords(opens: number, refunds: number): string {
  if (opens === 0) return refunds === 0 ? "Changes nothing" : `Refunds ${numberText(refunds)}`;
  const opening = `Opens ${counted(opens, "node")}`;
  return refunds === 0 ? opening : `${opening} · refunds ${numberText(refunds)}`;
}

export function scratchWords(openCount: number): string {
  const start = "Starts from empty boards";
  return openCount === 0 ? start : `${start}: may refund your ${counted(openCount, "open node")}`;
}

export function idleWords(goal: FillGoal | null, skills: readonly FillSkill[]): string {
  return goal
    ? `${goalWords(goal, skills)} picked: Fill shows its plan with the points on the bars, as a preview to apply`
    : "Pick a goal: the boards fill with the points on the bars, as a preview to apply";
}
