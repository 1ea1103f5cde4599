/*
 * Holds the words that describe a class and puts them together for cards, tags and tiles. The
 * hand-written part is a table by class key; names, weapons and skills come from the class records
 * that callers pass in. Card texts need little more than the key and take their numbers from
 * SKILL_COUNTS, while the page's tiles count the skills of the full record.
 */
import type { ClassRecord } from "../../../shared/catalog/class-records";
import type { ClassKey, PlayableClass } from "../../../shared/catalog/classes";
import { counted } from "../../../shared/words/numbers";
import { BOARD_NAMES } from "./board-names";
import { skillsByKind } from "./build-skills";
import { SKILL_COUNTS } from "./skill-counts";

type Reach = "Melee" | "Ranged" | "Magic";

/**
 * Role and reach are kept apart because they can differ: the templar's role is "Tank" and its
 * reach "Melee".
 */
interface ClassWords {
  /** As the community names it. */
  readonly role: string;
  readonly reach: Reach;
  readonly blurb: string;
}

/**
 * Typed by ClassKey, so a new class does not compile until it has its words, and the lookups below
 * need no fallback.
 */
const CLASS_WORDS: Readonly<Record<ClassKey, ClassWords>> = {
  gladiator: {
    role: "Melee DPS",
    reach: "Melee",
    blurb: "A frontline fighter with a greatsword",
  },
  templar: {
    role: "Tank",
    reach: "Melee",
    blurb: "A shield-bearing guardian who holds the line",
  },
  assassin: {
    role: "Melee DPS",
    reach: "Melee",
    blurb: "A dagger-wielding striker who closes in unseen",
  },
  ranger: { role: "Ranged DPS", reach: "Ranged", blurb: "A bow user who fights at range" },
  sorcerer: { role: "Magic DPS", reach: "Magic", blurb: "A spellbook caster of raw magic damage" },
  elementalist: {
    role: "Summoner",
    reach: "Magic",
    blurb: "A summoner who commands elemental spirits",
  },
  cleric: { role: "Healer", reach: "Magic", blurb: "A mace-bearing healer" },
  chanter: {
    role: "Support",
    reach: "Melee",
    blurb: "A staff-bearing supporter who blesses and shields allies",
  },
};

/**
 * Explains the reach in the last of a class's tags.
 */
const REACH_WORDS: Readonly<Record<Reach, string>> = {
  Melee: "Fights up close",
  Ranged: "Fights from range with a weapon",
  Magic: "Fights with spells from range",
};

export function classBlurb({ key }: Pick<PlayableClass, "key">): string {
  return CLASS_WORDS[key].blurb;
}

/** "Melee DPS / Greatsword" */
export function roleLine(key: ClassKey, weapon: string | undefined): string {
  const { role } = CLASS_WORDS[key];
  // Without a weapon the slash goes too: "Tank", not "Tank / ".
  return weapon ? `${role} / ${weapon}` : role;
}

/** What a class's card is called: "Gladiator: Melee DPS, Greatsword". */
export function classLabel({ key, name, weapon }: PlayableClass): string {
  return `${name}: ${CLASS_WORDS[key].role}, ${weapon}`;
}

/** "12 active · 10 passive · 13 stigma skills" */
export function skillCountLine({ key }: Pick<PlayableClass, "key">): string {
  const counts = SKILL_COUNTS[key];
  // Returns early, as the join below would give an empty text and leave a bare " skills".
  if (counts.length === 0) return "No skills listed";
  const words = counts.map(({ kind, count }) => `${count} ${kind.toLowerCase()}`).join(" · ");
  // Singular just for one skill in a single kind: "1 stigma skill". With a second kind it stays
  // plural, as in "1 active · 10 passive skills", and the check on "1 " with its space keeps "12
  // active" out.
  return words.startsWith("1 ") && counts.length === 1 ? `${words} skill` : `${words} skills`;
}

export interface AboutWord {
  readonly word: string;
  readonly about: string;
}

/** The class's role, its weapons and its reach. */
export function classTags(owner: Pick<ClassRecord, "key" | "name" | "weapons">): AboutWord[] {
  // The order is role, weapons in the record's order, reach. ClassHero uses the word as React key,
  // so no two tags of a class may share one.
  const { role, reach } = CLASS_WORDS[owner.key];
  return [
    { word: role, about: `The ${owner.name}'s role, as the community names it` },
    ...owner.weapons.map(weapon => ({
      word: weapon,
      about: `Every ${weapon} card in the item list names the ${owner.name}`,
    })),
    { word: reach, about: REACH_WORDS[reach] },
  ];
}

export interface ClassTile {
  readonly label: string;
  /** What it counts. */
  readonly names: readonly string[];
}

/**
 * Makes four tiles for any class, with the names themselves instead of a number, so that the count
 * and the list on the hover card have one source.
 */
export function classTiles(owner: Pick<ClassRecord, "skills">): ClassTile[] {
  const groups = skillsByKind(owner);
  // skillsByKind leaves out empty kinds, so a kind that is not found becomes an empty list and its
  // tile shows 0 instead of vanishing.
  const namesOf = (wanted: string) =>
    (groups.find(({ kind }) => kind === wanted)?.skills ?? []).map(({ name, needLevel }) =>
      needLevel === null ? name : `${name} · level ${needLevel}`,
    );
  // The board names come from a constant and not from the owner, so this last tile is the same for
  // every class.
  return [
    { label: "Active skills", names: namesOf("Active") },
    { label: "Passive", names: namesOf("Passive") },
    { label: "Stigma", names: namesOf("Stigma") },
    {
      label: "Daevanion boards",
      names: BOARD_NAMES.map(({ name, nodes }) => `${name} · ${counted(nodes, "node")}`),
    },
  ];
}
