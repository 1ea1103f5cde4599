/**
 * The eight playable classes: names, ids, emblems and colours. Everything that
 * only names or colours a class stops here, without loading a skill table.
 */

export interface PlayableClass {
  /** The publisher's class id. */
  readonly id: number;
  readonly name: string;
  /** The game's internal class name. */
  readonly internalName: string;
  /** Keys settings, routes and the builds catalog. */
  readonly key: ClassKey;
  /** File name of the emblem picture. */
  readonly emblem: string;
  /** The first and last of the class's ids in the game stream. */
  readonly streamIds: readonly [from: number, to: number];
  readonly weapon: string;
  /** The first two of the eight digits of the class's skill ids. */
  readonly skillPrefix: number;
}

export type ClassKey =
  | "gladiator"
  | "templar"
  | "assassin"
  | "ranger"
  | "sorcerer"
  | "elementalist"
  | "cleric"
  | "chanter";

/** In the order of every class list, chip row and catalog. */
export const PLAYABLE_CLASSES: readonly PlayableClass[] = [
  playable(2, "Gladiator", "gladiator", 11, 5, "Greatsword"),
  playable(3, "Templar", "templar", 12, 9, "Longsword"),
  playable(5, "Assassin", "assassin", 13, 17, "Dagger"),
  playable(4, "Ranger", "ranger", 14, 13, "Bow"),
  playable(7, "Sorcerer", "sorcerer", 15, 25, "Spellbook"),
  // Players know the Elementalist as the Spiritmaster: the one class whose key isn't its name.
  playable(6, "Spiritmaster", "elementalist", 16, 21, "Orb", "Elementalist"),
  playable(8, "Cleric", "cleric", 17, 29, "Mace"),
  playable(9, "Chanter", "chanter", 18, 33, "Staff"),
];

/** Display names, in the order of `PLAYABLE_CLASSES`. */
export const CLASS_NAMES: readonly string[] = PLAYABLE_CLASSES.map(({ name }) => name);

export interface ClassIdRange {
  readonly from: number;
  readonly to: number;
  readonly name: string;
}

/** The class ids of the game stream, both bounds inclusive, by rising id. */
const CLASSES: readonly ClassIdRange[] = PLAYABLE_CLASSES.map(
  ({ streamIds: [from, to], name }) => ({ from, to, name }),
).sort((a, b) => a.from - b.from);

/** The class that a class id of the game stream means. */
export function className(streamId: number | null | undefined): string | null {
  if (streamId == null) return null;
  return CLASSES.find(({ from, to }) => from <= streamId && streamId <= to)?.name ?? null;
}

/**
 * Whether two display names are two people's, since nobody changes his class. One that is unknown, or that
 * we don't know, may be either's.
 */
export function isOtherClass(one: string | null | undefined, other: string | null | undefined) {
  const [a, b] = [classNamed(one), classNamed(other)];
  return a !== null && b !== null && a !== b;
}

/** The key of the class with exactly this display name. */
export function classKeyOf(name: string): ClassKey | null {
  return classNamed(name)?.key ?? null;
}

/** The class with exactly this display name. */
export function classNamed(name: string | null | undefined): PlayableClass | null {
  return PLAYABLE_CLASSES.find(playable => playable.name === name) ?? null;
}

/** The class whose skills have ids like this one; null for the skills of spirits and monsters. */
export function classOfSkill(skillId: number): PlayableClass | null {
  const prefix = Math.floor(skillId / 1_000_000);
  return PLAYABLE_CLASSES.find(({ skillPrefix }) => skillPrefix === prefix) ?? null;
}

/** The theme's colour variable of a class, as `--color-class-cleric`. */
export function classColourVar(name: string | null | undefined): string | null {
  const known = classNamed(name);
  return known ? `--color-class-${known.name.toLowerCase()}` : null;
}

export interface ClassColour {
  readonly name: string | null;
  /** A colour variable of the theme. */
  readonly colour: string;
}

/** A class name with its colour; muted text for no class and for unknown names. */
export function classColour(name: string | null | undefined): ClassColour {
  return { name: name || null, colour: classColourVar(name) ?? "--color-text-muted" };
}

function playable(
  id: number,
  name: string,
  key: ClassKey,
  skillPrefix: number,
  firstStreamId: number,
  weapon: string,
  internalName = name,
): PlayableClass {
  return {
    id,
    name,
    internalName,
    key,
    emblem: `${name.toLowerCase()}.png`,
    streamIds: [firstStreamId, firstStreamId + 3],
    weapon,
    skillPrefix,
  };
}
