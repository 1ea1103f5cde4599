import type { MapItem } from "../../../../../shared/map/items";
import type { ClusterEntry } from "./cluster-entry";

/** What a band draws. */
export interface BandMarkers {
  /** Whole markers. */
  readonly singles: readonly MapItem[];
  readonly dots: readonly MapItem[];
  readonly clusters: readonly ClusterEntry[];
  /** Which of the whole markers may have their name; all without it. */
  readonly mayLabel?: (item: MapItem) => boolean;
}
