/*
 * Puts a skill's category, unlock level and specialisation count into display words; `specWords`
 * takes its count as given, without the bounds that `specsOf` sets.
 */
import type { ClassSkillRecord, SkillCategory } from "../catalog/class-records";
import { clamped } from "../untrusted";
import { counted } from "../words/numbers";
import { LIMITS } from "./limits";

export type SkillWord = "Active" | "Passive" | "Stigma";

export function categoryWord(category: SkillCategory): SkillWord {
  return category === "Dp" ? "Stigma" : category;
}

export function learntWords({ needLevel }: Pick<ClassSkillRecord, "needLevel">): string {
  // Only null counts as unknown, so 0 would read "Learnt at level 0".
  return needLevel === null ? "Unlock level not known" : `Learnt at level ${needLevel}`;
}

/** A count of specialisations as a skill can have it. */
export function specsOf(count: number): number {
  // A count for which `clamped` gives null or undefined becomes 0.
  return clamped(count, 0, LIMITS.specs) ?? 0;
}

export function specWords(count: number): string {
  return count === 0 ? "No specialisation picked" : `${counted(count, "specialisation")} picked`;
}
