import counts from "#data/skill-counts.json";
import type { SkillWord } from "../../../shared/builds/skill-words";
import type { ClassKey } from "../../../shared/catalog/classes";

export interface SkillCount {
  readonly kind: SkillWord;
  readonly count: number;
}

/** How many skills of each kind a class has: for pages that only count them. */
export const SKILL_COUNTS = counts as Readonly<Record<ClassKey, readonly SkillCount[]>>;
