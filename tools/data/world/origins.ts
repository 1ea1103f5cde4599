import type { DungeonCategory } from "../../../shared/database/dungeons/dungeons";
import { SOURCE_KINDS, type SourceKind } from "../../../shared/database/items/items";
import { readRows } from "../tables";
import { BOSSES, LAST_BOSSES } from "./droppers";
import { FAMILIES, type Family } from "./families";
import type { Monster } from "./monster";
import { PLACES, type Place } from "./places";

/** The words that an item's sources are written with, each with its kind. */
export const SOURCES: ReadonlyMap<string, SourceKind> = new Map(
  readRows(new URL("./items.md", import.meta.url), "Sources", row => [
    row.text("Source"),
    row.oneOf("Kind", SOURCE_KINDS),
  ]),
);

/** What a part of an item's **From** stands for. */
export interface Origin {
  /** The chance in percent, where the table gives one. */
  readonly chance: number | null;
  /** Exactly one of these is there. */
  readonly bosses?: readonly Monster[];
  readonly place?: Place;
  readonly family?: Family;
  readonly source?: string;
}

/** Words for the last bosses of all raids and expeditions, where a chance follows. */
const LAST_OF: ReadonlyMap<string, readonly Monster[]> = new Map([
  ["Expedition", lastOf("expedition")],
  ["Sanctuary", lastOf("sanctuary")],
]);

/** Reads "Guardian Lord Nahma 100%"; mostly there is no chance. */
export function originIn(text: string): Origin {
  const [, word = "", chance] = /^(.+?)(?: ([\d.]+)%)?$/.exec(text) ?? [];
  const given = { chance: chance === undefined ? null : Number(chance) };
  const last = given.chance === null ? undefined : LAST_OF.get(word);
  if (last) return { ...given, bosses: last };
  const place = PLACES.find(({ name }) => name === word);
  if (place) return { ...given, place };
  const bosses = BOSSES.filter(({ name }) => name === word);
  if (bosses.length > 0) return { ...given, bosses };
  const family = FAMILIES.find(({ name }) => name === word);
  if (family) return { ...given, family };
  if (SOURCES.has(word)) return { ...given, source: word };
  throw new Error(`"${word}" is no boss, place, people or source`);
}

function lastOf(category: DungeonCategory): Monster[] {
  return LAST_BOSSES.filter(({ instance }) => instance?.category === category);
}
