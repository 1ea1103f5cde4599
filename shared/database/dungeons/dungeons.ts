import type { MapGate, MapRowRef } from "../../map/rows";

export interface DungeonRecord {
  /** The name in lower case with hyphens. */
  readonly key: string;
  readonly name: string;
  readonly kind: DungeonKind;
  /** By rising id. */
  readonly variants: readonly DungeonVariant[];
  /** The lowest item level that any of its gates asks for. */
  readonly itemLevel: number | null;
  readonly bosses: readonly DungeonBoss[];
  /** Its entrances. */
  readonly map: readonly MapRowRef[];
  /** The tasks that a clear counts for. */
  readonly checklist: readonly string[];
  readonly unconfirmed?: string;
  readonly category?: DungeonCategory;
  /** Gates of modes that have no variant of their own. */
  readonly modes?: readonly VariantGate[];
}

/** A difficulty, mode or tier, each an instance of its own. */
export interface DungeonVariant {
  /** The game's number of the instance, as the names of maps have it. */
  readonly id: number;
  /** The NPC ids of the bosses met here. */
  readonly bosses: readonly number[];
  /** The game's word: "advanced". */
  readonly difficulty?: string;
  /** The name shown: "Conquest Tier 4 · Hard". */
  readonly label?: string;
  readonly tier?: number;
  readonly gate?: VariantGate;
  readonly unconfirmed?: string;
}

export interface VariantGate extends MapGate {
  readonly mode: GateMode;
}

export const GATE_MODES = ["explore", "conquest", "easy", "normal", "hard"] as const;
export type GateMode = (typeof GATE_MODES)[number];

export interface DungeonBoss {
  readonly name: string;
  /** One NPC id or more, over all variants. */
  readonly ids: readonly number[];
  readonly level?: number;
}

/** In the order of every list by kind. */
export const DUNGEON_KINDS = [
  "party",
  "raid",
  "daily",
  "bosschallenge",
  "awaken",
  "ascension",
  "growth",
  "guild",
  "seal",
  "quest",
  "matching",
] as const;
export type DungeonKind = (typeof DUNGEON_KINDS)[number];

export type DungeonCategory =
  "expedition" | "transcendence" | "sanctuary" | "nightmare" | "ascension" | "hideout";
