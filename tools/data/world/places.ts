import { readRows } from "../tables";
import { type Family, familyNamed } from "./families";
import { lookUp } from "./look-up";

/** A zone, a dungeon, or a set of dungeons of one kind. */
export interface Place {
  readonly name: string;
  readonly kind: string;
  readonly level: number;
  readonly lands: readonly string[];
  readonly firstId: number;
  /** Areas of a zone, or dungeons of a set. */
  readonly parts: number;
  /** NPC ids of a part. */
  readonly ids: number;
  /** Bosses of a part besides those with a name of their own. */
  readonly bosses: number;
  /** Difficulties that repeat every id, `copyStep` apart. */
  readonly copies: number;
  readonly copyStep: number;
  /** The family that every part holds. */
  readonly always: Family | null;
}

export const PLACES: readonly Place[] = readRows(
  new URL("./places.md", import.meta.url),
  null,
  row => ({
    name: row.text("Name"),
    kind: row.text("Kind"),
    level: row.number("Level"),
    lands: row.list("Lands"),
    firstId: row.number("First id"),
    parts: row.number("Parts"),
    ids: row.number("Ids"),
    bosses: row.number("Bosses"),
    copies: row.number("Copies"),
    copyStep: row.optionalNumber("Step") ?? 0,
    always: row.ifAny("Always", familyNamed),
  }),
);

export const placeNamed = lookUp("place", PLACES, place => place.name);
