import type { ZoneKey } from "./zones";

/** A place on a zone's canvas, in canvas pixels from its top left corner. */
export type Point = readonly [x: number, y: number];

/** The shipped descriptors, in the order of `MAP_ZONES`. */
export interface MapZoneFile {
  readonly zones: readonly MapZone[];
}

export interface MapZone {
  readonly key: ZoneKey;
  readonly name: string;
  /** What the game's files call the zone. */
  readonly client: string;
  readonly group: ZoneGroup;
  readonly canvas: { readonly width: number; readonly height: number };
  /** The game's number of the zone. */
  readonly mapId: number;
  /** Where that number was confirmed: begins with "verified:" or "inferred:". */
  readonly mapIdIs: string;
  /** Whether the background was fitted to the game's own positions. */
  readonly fitted: boolean;
  readonly background: ZoneBackground;
  readonly regions: readonly MapArea[];
}

/** Whose land a zone is; it picks the variant of some marker pictures. */
export type ZoneGroup = "Elyos" | "Asmodian" | "Abyss";

export type ZoneBackground =
  | {
      readonly kind: "picture";
      /** A file of the map background host. */
      readonly file: string;
      readonly width: number;
      readonly height: number;
    }
  /** No picture: the areas themselves are filled as land. */
  | { readonly kind: "drawn" };

export interface MapArea {
  /** The name in one word, unique in its zone: "PilgrimsRidge". */
  readonly key: string;
  readonly name: string;
  /** Where the name is written. */
  readonly label: Point;
  /** Closed outlines. A point inside an odd number of them lies in the area. */
  readonly rings: readonly (readonly Point[])[];
  /** The frame around the whole zone, which is no place of its own. */
  readonly outline?: true;
  /** A place entered through a door, though the game shows it inside the zone. */
  readonly instance?: true;
  /** The key of the larger area that this one lies in. */
  readonly parent?: string;
}
