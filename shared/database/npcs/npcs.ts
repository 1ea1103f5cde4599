import type { MapRowRef } from "../../map/rows";
import type { ZoneKey } from "../../map/zones";

/** One template of an NPC or monster. What doesn't apply is left out, never null. */
export interface NpcRecord {
  readonly id: number;
  /** Many templates share one. */
  readonly name: string;
  readonly boss?: true;
  readonly category?: NpcCategory;
  /** The mode or stage of its dungeon. */
  readonly tier?: NpcTier;
  /** The id of the dungeon's variant that it stands in. */
  readonly dungeon?: number;
  /** Only of field bosses. */
  readonly field?: { readonly zone: ZoneKey; readonly title: string };
  readonly level?: number;
  /** A training target. */
  readonly dummy?: true;
  /** The id of the pet that it gives. */
  readonly pet?: number;
  /** A portrait of the database's pictures: "npcs/ut_256_mob_kashapa_01.webp". */
  readonly pic?: string;
  /** The name of its picture, as `monsterIconUrl` takes it. */
  readonly monsterIcon?: string;
  /** The markers that show it. */
  readonly map?: readonly MapRowRef[];
  readonly unconfirmed?: string;
}

/** In the order of the list that offers them. */
export const NPC_CATEGORIES = [
  "Nightmare",
  "Dungeon",
  "Transcendence",
  "Ascension Trial",
  "Raid",
] as const;
export type NpcCategory = (typeof NPC_CATEGORIES)[number];

export const NPC_TIERS = [
  "Exploration",
  "Conquest [Normal]",
  "Conquest [Hard]",
  "Easy",
  "Normal",
  "Hard",
  "Ordeal",
  "Stage 1",
  "Stage 2",
  "Stage 3",
  "Stage 4",
] as const;
export type NpcTier = (typeof NPC_TIERS)[number];
