import type { Skill } from "../../../../shared/lookup/types";

export type SkillKind = "Active" | "Passive" | "Stigma";

export function isLearnt({ acquired, level }: Skill): boolean {
  return acquired && level > 0;
}

export function skillStatusLines(skill: Skill, kind: SkillKind): string[] {
  // A stigma can be left in its slot after it was forgotten.
  const isEquipped = skill.equipped && (kind !== "Stigma" || skill.acquired);
  return [
    isLearnt(skill) ? `Level ${skill.level}` : "Not learnt yet",
    ...(skill.needLevel === null ? [] : [`Learnt at level ${skill.needLevel}`]),
    isEquipped ? "Equipped" : "Not equipped",
  ];
}
