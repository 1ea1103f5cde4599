import words from "#data/skill-words.json";
import { firstOfEachId, isId, isOneOf, listOf, recordOf } from "../untrusted";

export const SKILL_KINDS = ["damage", "heal", "buff", "debuff", "utility", "basic"] as const;
export type SkillKind = (typeof SKILL_KINDS)[number];

/** When a skill can be used. A key of the hotbar tells its skills apart by these. */
export const CONDITION_WORDS = [
  "after a crit",
  "staggered target",
  "stunned target",
  "knocked-down target",
  "stunned or knocked-down target",
  "slowed or rooted target",
  "frozen target",
  "target with Fire Mark",
  "target under Chain of Torment",
  "after a block",
  "after an evasion",
  "after Emergency Evasion",
  "after a shield skill",
  "after a long-range skill",
  "after summoning a spirit",
  "with four elements gathered",
  "while Light of Regeneration is on",
] as const;
export type SkillCondition = (typeof CONDITION_WORDS)[number];

export interface SkillFact {
  readonly id: number;
  /** What the skill does, in one sentence. */
  readonly does: string;
  readonly conditions: readonly SkillCondition[];
  readonly kind: SkillKind;
  /** Held to charge. */
  readonly charge: boolean;
  /** Usable while moving; null when nothing is known. */
  readonly moving: boolean | null;
  /** The skill that opens this one. */
  readonly chainOf: number | null;
}

/** By class skill id. */
export const SKILL_FACTS: ReadonlyMap<number, SkillFact> = readSkillFacts(words);

export function skillFactsFor(id: number): SkillFact | null {
  return SKILL_FACTS.get(id) ?? null;
}

/** The facts of a table of skill words. The first row of an id wins. */
export function readSkillFacts(table: unknown): Map<number, SkillFact> {
  return firstOfEachId(recordOf(table).skills, factOf);
}

function factOf(row: unknown): SkillFact | null {
  const { id, does, conditions, kind, charge, moving, chainOf } = recordOf(row);
  if (!isId(id) || typeof does !== "string") return null;
  return {
    id,
    does: does.trim(),
    conditions: listOf(conditions).filter(word => isOneOf(CONDITION_WORDS, word)),
    kind: isOneOf(SKILL_KINDS, kind) ? kind : "damage",
    charge: charge === true,
    moving: typeof moving === "boolean" ? moving : null,
    chainOf: isId(chainOf) ? chainOf : null,
  };
}
