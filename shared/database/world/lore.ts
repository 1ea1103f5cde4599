import type { MapRowRef } from "../../map/rows";
import type { ForFaction } from "../words/factions";
import type { ZoneOfOrigin } from "../words/zone-names";

/** A part of the game's world, retold. */
export interface LoreEntry {
  readonly key: string;
  readonly title: string;
  readonly kind: LoreKind;
  readonly faction: ForFaction | null;
  readonly text: string;
  /** Whom and what it speaks of. */
  readonly names: readonly string[];
  readonly zone?: ZoneOfOrigin;
  readonly areas?: readonly string[];
  readonly map?: MapRowRef;
  /** A dungeon's key. */
  readonly dungeon?: string;
}

/** In the order in which they are read. */
export const LORE_KINDS = ["faction", "lore", "zone", "dungeon"] as const;
export type LoreKind = (typeof LORE_KINDS)[number];

/** A note that lies somewhere in the game, without its text. */
export interface LoreNote {
  /** The region, a slash and the title, both in lower case with hyphens. */
  readonly key: string;
  readonly title: string;
  readonly region: string;
  readonly zone: ZoneOfOrigin | null;
  /** The name of the quest that leads to it. */
  readonly quest: string | null;
  readonly words: number | null;
  readonly series?: string;
  /** Its volume; given with `series`. */
  readonly part?: number;
}
