import type { MapKind } from "../../map/kinds";
import type { TraceHeight } from "../../map/rows";
import type { ZoneKey } from "../../map/zones";

/** A fixed place of the open zones: a marker of the map, told for a list. */
export interface WorldObject {
  /** The marker's id. */
  readonly id: string;
  readonly kind: WorldObjectKind;
  readonly zone: ZoneKey;
  readonly name: string | null;
  readonly area: string;
  /** A picture of the map icon host. */
  readonly icon: string;
  readonly facts: WorldObjectFacts;
  /** The id of the dungeon that a sealed entrance leads into. */
  readonly dungeon?: number;
  /** The tasks that it counts for. */
  readonly checklist?: readonly string[];
  readonly timer?: string;
}

/** As its marker has them. */
export interface WorldObjectFacts {
  readonly number?: number;
  readonly height?: TraceHeight;
  readonly key?: string;
  readonly dungeon?: number;
  readonly entrance?: string;
  readonly layer?: number;
}

export interface WorldObjectsExtra {
  readonly zones: readonly WorldObjectZone[];
}

export interface WorldObjectZone {
  readonly zone: ZoneKey;
  readonly name: string;
  readonly kinds: Readonly<Partial<Record<WorldObjectKind, number>>>;
  /** How many traces each area holds. */
  readonly traces: Readonly<Record<string, number>>;
}

/** Whether the list has a kind of marker: what stands for a monster, a quest or the like has its own. */
const IS_LISTED = {
  trace: true,
  kibelisk: true,
  cube: true,
  seal: true,
  stronghold: true,
  battlefield: true,
  rift: true,
  village: true,
  dungeon: false,
  fieldBoss: false,
  abyssBoss: false,
  elite: false,
  gather: false,
  pets: false,
  quest: false,
} as const satisfies Readonly<Record<MapKind, boolean>>;

export type WorldObjectKind = {
  [Kind in MapKind]: (typeof IS_LISTED)[Kind] extends true ? Kind : never;
}[MapKind];

/** In the order of every list by kind. */
export const WORLD_OBJECT_KINDS = (Object.keys(IS_LISTED) as MapKind[]).filter(
  (kind): kind is WorldObjectKind => IS_LISTED[kind],
);
