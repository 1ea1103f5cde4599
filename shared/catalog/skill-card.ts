/*
 * Joins what is known of a skill in words and in numbers into the model of its card, and looks up
 * class skills by id. `skillFactsOf` works only on its arguments, with the name lookup handed in,
 * while the two lookups at the end share one map built from `CLASS_LIST` at load.
 */
import { CLASS_LIST, type SkillCategory } from "./class-records";
import type { SkillFact } from "./skill-facts";
import {
  type SkillNumberRow,
  type SkillNumbers,
  skillNumberRows,
  specialisationLine,
} from "./skill-numbers";

/** What the card of a class skill shows. */
export interface SkillFactsModel {
  readonly does: string | null;
  readonly conditions: readonly string[];
  readonly marks: readonly string[];
  readonly rows: readonly SkillNumberRow[];
  /** When its specialisations open. */
  readonly gates: string | null;
}

/**
 * Facts and numbers may each be null on their own; the parts they feed then come out null or
 * empty.
 */
export function skillFactsOf(
  facts: SkillFact | null,
  numbers: SkillNumbers | null,
  passive: boolean,
  nameOf: (skillId: number) => string | null,
  level: number | null = null,
): SkillFactsModel {
  // `nameOf` is asked only when the skill has an opener, and an unnamed opener gets no mark.
  const opener = facts?.chainOf ? nameOf(facts.chainOf) : null;
  const marks = [
    facts?.charge && "Charge skill: hold to charge",
    facts?.moving && "Usable while moving",
    opener && `Opened by ${opener}`,
  ];
  // An empty `does` turns into null here. Passives keep their words but lose rows and gates.
  return {
    does: facts?.does || null,
    conditions: facts?.conditions ?? [],
    marks: marks.filter(mark => typeof mark === "string"),
    rows: skillNumberRows(numbers, passive, level),
    gates: passive ? null : specialisationLine(numbers),
  };
}

/** By class skill id. */
const CLASS_SKILLS: ReadonlyMap<
  number,
  { readonly category: SkillCategory; readonly name: string }
> = new Map(
  CLASS_LIST.flatMap(({ skills }) =>
    skills.map(({ id, category, name }) => [id, { category, name }] as const),
  ),
);

/**
 * Null means that no class lists the id.
 */
export function classSkillCategory(id: number): SkillCategory | null {
  return CLASS_SKILLS.get(id)?.category ?? null;
}

export function classSkillName(id: number): string | null {
  return CLASS_SKILLS.get(id)?.name ?? null;
}
