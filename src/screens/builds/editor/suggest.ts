import classTable from "#data/class-table.json";
import derivedBuilds from "#data/derived-builds.json";
import type { BuildSkill } from "../../../../shared/builds/build";
import { classTableFrom } from "../../../../shared/builds/rules/class-table";
import { type DeriveResult, deriveBuild } from "../../../../shared/builds/rules/derive";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { SKILL_FACTS } from "../../../../shared/catalog/skill-facts";
import { perCastOf } from "../derived-builds";

const CLASS_ROWS = classTableFrom(classTable);

/** What the build rules make of the skills that a build takes; null for a class that they don't know. */
export function suggestFor(
  { key, name, skills }: Pick<ClassRecord, "key" | "name" | "skills">,
  taken: readonly BuildSkill[],
): DeriveResult | null {
  const loop = CLASS_ROWS.get(key);
  if (!loop) return null;
  return deriveBuild({
    className: name,
    skills,
    standing: taken.map(({ id, level }) => ({ id, level, rate: null })),
    loop,
    words: SKILL_FACTS,
    perCast: perCastOf(derivedBuilds, key),
    top: null,
  });
}
