import type { MapKind } from "../../map/kinds";
import type { ZoneKey } from "../../map/zones";

/** A material that is gathered. */
export interface GatherRecord {
  /** The lowest of `ids`. */
  readonly id: number;
  /** The ids of all the game's objects that give it. */
  readonly ids: readonly number[];
  readonly name: string;
  readonly kind: GatherKind;
  /** How many of these objects the game holds. */
  readonly count: number;
  /** The id of the item that it gives. */
  readonly item: number | null;
  /** A picture of the database's own. */
  readonly pic: string | null;
  /** The zone with the most spots first. */
  readonly zones: readonly { readonly zone: ZoneKey; readonly spots: number }[];
  readonly unconfirmed?: string;
}

/** In the order of every list by kind. */
export const GATHER_KINDS = [
  "Od",
  "Ore",
  "Gemstone",
  "Wood",
  "Herb",
  "Cotton",
  "Food",
  "Fragment",
] as const;
export type GatherKind = (typeof GATHER_KINDS)[number];

/** The markers of its spots: a fragment comes out of an Empyrean trace, not out of the ground. */
export function markersOf({ kind }: Pick<GatherRecord, "kind">): MapKind {
  return kind === "Fragment" ? "trace" : "gather";
}
