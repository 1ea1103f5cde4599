import type { MapRowRef } from "../../map/rows";
import type { ZoneOfOrigin } from "../words/zone-names";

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
  readonly field?: { readonly zone: ZoneOfOrigin; readonly title: string };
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

/** What the Nightmare calls the difficulties of each boss, in the order of its ids. */
export const NIGHTMARE_LEVELS = [
  "Level 1",
  "Level 2",
  "Level 3",
  "Level 4",
  "Level 5",
  "Level 6",
  "Level 7",
  "Level 8",
  "Level 9",
  "Level 10",
] as const;

export const NPC_TIERS = [
  "Exploration",
  "Conquest [Normal]",
  "Conquest [Hard]",
  "Easy",
  "Normal",
  "Hard",
  "Challenge",
  "Extreme",
  "Insane",
  "Hell",
  "Doom",
  "Ordeal",
  "Stage 1",
  "Stage 2",
  "Stage 3",
  "Stage 4",
  ...NIGHTMARE_LEVELS,
] as const;
export type NpcTier = (typeof NPC_TIERS)[number];
