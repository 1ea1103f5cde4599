import type { ClassRecord } from "../../../shared/catalog/class-records";
import { skillFactsFor } from "../../../shared/catalog/skill-facts";
import type { FillSkill } from "../../../shared/daevanion/fill/request";
import { remembered } from "../../../shared/remembered";

/** A class's skills as a fill reads them. */
export const fillSkillsOf = remembered(({ skills }: ClassRecord): readonly FillSkill[] =>
  skills.map(({ id, name, category }) => ({
    id,
    name,
    category,
    staggerOnly: skillFactsFor(id)?.conditions.includes("staggered target") ?? false,
  })),
);
