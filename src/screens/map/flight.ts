import type { Box, Spot } from "../../../shared/map/box";
import type { ZoneKey } from "../../../shared/map/zones";

/** A way to go on the map; it waits until its zone is on screen. */
export interface Flight {
  readonly zone: ZoneKey;
  /**
   * The whole zone, a box to show whole, or a place with the zoom steps above the whole zone that it wants
   * at least.
   */
  readonly to: "whole" | Box | (Spot & { readonly rel: number });
  /** The marker whose card opens there. Null closes the open one, which stays otherwise. */
  readonly selects?: string | null;
}
