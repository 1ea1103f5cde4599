import type { MapKind } from "./kinds";
import type { ZoneKey } from "./zones";

/** What has a place on the map, for the links of other tabs. */
export interface MapLinks {
  /** How the file came about; no page shows it. */
  readonly note: string;
  /** The one marker that shows a monster, by its NPC id. */
  readonly npc: Readonly<Record<string, MarkerRef>>;
  /** By the timer's id. */
  readonly timer: Readonly<Record<string, MapLinkTarget>>;
  /** By the id of the checklist's task. */
  readonly task: Readonly<Record<string, MapLinkTarget>>;
}

export type MarkerRef = readonly [zone: ZoneKey, row: string];

export type MapLinkTarget =
  | { readonly rows: readonly MarkerRef[] }
  /** Every marker of these kinds. */
  | { readonly kinds: readonly MapKind[] };
