import type { PetGenusKey } from "../catalog/pet-genera";
import type { MapKind } from "./kinds";
import type { Point } from "./map-zone";
import type { ZoneKey } from "./zones";

/** A zone's markers. */
export interface ZoneRows {
  readonly zone: ZoneKey;
  /** Rows of each kind; kinds without rows are left out. */
  readonly counts: Readonly<Partial<Record<MapKind, number>>>;
  readonly rows: readonly MapRow[];
}

/** A marker of any kind: testing `kind` tells which facts it has. */
export type MapRow = { readonly [Kind in MapKind]: MapRowOf<Kind> }[MapKind];

export interface MapRowOf<Kind extends MapKind> {
  /**
   * "kind:12 hex digits"; bosses have their NPC id there, and pets "pets:zone:NPC id".
   * Done marks and links name a marker by it.
   */
  readonly id: string;
  readonly kind: Kind;
  readonly zone: ZoneKey;
  readonly x: number;
  readonly y: number;
  /** Null for what has no name of its own, such as a trace. */
  readonly name: string | null;
  /** Of the monster or quest. */
  readonly level?: number;
  /** How many minutes a boss takes to return. */
  readonly respawn?: number;
  readonly facts: MarkerFacts[Kind];
  readonly links: MarkerLinks;
}

/** Names a marker from elsewhere. */
export interface MapRowRef {
  readonly zone: ZoneKey;
  /** The marker's id. */
  readonly row: string;
}

/** Where a marker leads. */
export interface MarkerLinks {
  /** A timer of the schedule. */
  readonly timer?: string;
  /** Tasks of the checklist. */
  readonly checklist?: readonly string[];
  /** An item of the index. */
  readonly item?: number;
  /** The name of a monster's picture, as `monsterIconUrl` takes it. */
  readonly monster?: string;
}

/** What is known of a marker, by its kind. */
export type MarkerFacts = {
  readonly [Kind in MapKind]: Kind extends keyof MoreFacts ? MoreFacts[Kind] : InArea;
};

/** Of the kinds with more to tell than their area. */
interface MoreFacts {
  readonly dungeon: EntranceFacts;
  readonly fieldBoss: FieldBossFacts;
  readonly abyssBoss: AbyssBossFacts;
  readonly elite: EliteFacts;
  readonly trace: TraceFacts;
  readonly seal: SealFacts;
  readonly stronghold: StrongholdFacts;
  readonly battlefield: BattlefieldFacts;
  readonly gather: GatherFacts;
  readonly pets: PetSpawnFacts;
  readonly quest: QuestFacts;
}

export interface InArea {
  /** The name of the area it stands in. */
  readonly area: string;
}

const ENTRANCE_TYPES = [
  "party",
  "quest",
  "seal",
  "abyssartifact",
  "instancelayer",
  "other",
] as const;
export type EntranceType = (typeof ENTRANCE_TYPES)[number];

export interface EntranceFacts extends InArea {
  readonly type: EntranceType;
  /** The game's number of the dungeon. */
  readonly dungeon: number;
  /** What each mode asks for, in this order. */
  readonly gate?: {
    readonly explore?: MapGate;
    readonly conquest?: MapGate;
    readonly hard?: MapGate;
  };
  /** The id of the marker of the sealed dungeon that it leads into. */
  readonly seal?: string;
}

/** What one mode of a dungeon asks for. */
export interface MapGate {
  readonly minLevel: number;
  readonly itemLevel: number;
  /** A number or a range: "10", "1-5". */
  readonly players: string;
  /** Null without a weekly limit. */
  readonly weeklyTries: number | null;
  /** The tier of a Conquest. */
  readonly stars?: number;
  /** Where the item level was read; shown as it stands. */
  readonly from?: string;
}

export interface FieldBossFacts extends InArea {
  readonly npc: number;
  readonly title?: string;
  readonly pet?: PetFact;
  /** Further places where it may appear. */
  readonly spots?: readonly Point[];
}

export interface AbyssBossFacts extends InArea {
  readonly npc: number;
  readonly schedule: BossSchedule;
  readonly spots?: readonly Point[];
}

/** Times of day are written as "10:30". */
export type BossSchedule =
  | {
      readonly kind: "cycle";
      readonly base: string;
      readonly everyMinutes: number;
      readonly openMinutes: number;
    }
  | {
      readonly kind: "weekly";
      readonly days: readonly number[];
      readonly at: string;
      readonly openMinutes: number;
    };

export interface EliteFacts extends InArea {
  readonly npc: number;
  readonly pet?: PetFact;
}

export type TraceHeight = "ground" | "air" | "water";

export interface TraceFacts extends InArea {
  /** Counts within its area. */
  readonly number?: number;
  readonly height?: TraceHeight;
}

export interface SealFacts extends InArea {
  /** The name in one word. */
  readonly key: string;
  /** The game's number of the dungeon behind it. */
  readonly dungeon: number;
  /** The id of the marker of that dungeon's entrance. */
  readonly entrance: string;
}

export interface StrongholdFacts extends InArea {
  readonly key: string;
  /** The game's number of the map that it stands on. */
  readonly layer?: number;
}

export interface BattlefieldFacts extends InArea {
  readonly key: string;
}

export const GATHER_FAMILIES = [
  "odyle",
  "ore",
  "gems",
  "logs",
  "herbs",
  "vegetables",
  "shellfish",
  "berries",
] as const;
export type GatherFamily = (typeof GATHER_FAMILIES)[number];

export interface GatherFacts extends InArea {
  readonly material: string;
  readonly family: GatherFamily;
}

export interface PetSpawnFacts {
  readonly npc: number;
  /** The monster's name. */
  readonly monster: string;
  readonly pet: PetFact;
  readonly points: readonly Point[];
}

/** The pet that a monster gives. */
export interface PetFact {
  readonly name: string;
  readonly key: string;
  readonly category: PetGenusKey;
  /** Path of its portrait on the publisher's asset host. */
  readonly icon: string;
}

export interface QuestFacts extends InArea {
  /** The game's key of the quest: "HQ2101010". */
  readonly quest: string;
  readonly type: "hero" | "district";
}
