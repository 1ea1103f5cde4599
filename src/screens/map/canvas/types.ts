import type { Ref } from "react";
import type { TimerChip } from "../../../../shared/map/chips";
import type { Instants } from "../../../../shared/map/instants";
import type { MapItem } from "../../../../shared/map/items";
import type { MapZone, Point } from "../../../../shared/map/map-zone";
import type { MapRow } from "../../../../shared/map/rows";

/**
 * What decides which markers are drawn, where and how. Sets, maps and lists stay the same objects
 * while their contents do: a new one lays all markers out again.
 */
export interface MarkerInputs {
  readonly zone: MapZone;
  /** What to draw. */
  readonly items: readonly MapItem[];
  /** Names under the markers, as they fit. */
  readonly names: boolean;
  readonly zoneNames: boolean;
  readonly pins: MarkerState;
  /** By timer id; they may change every second. */
  readonly chips: ReadonlyMap<string, TimerChip>;
  /** The timers that let players in now. */
  readonly live: ReadonlySet<string>;
  readonly selected: string | null;
  /** `SPOT_ID` while the temporary spot lies in this zone. */
  readonly temporary: string | null;
  /** The markers that a link or the search named. */
  readonly goals: ReadonlySet<string>;
  /** The cluster whose list is open. */
  readonly openFold: string | null;
  /** Screen pixels at the left edge that the side panel covers. */
  readonly inset: number;
}

/** What the page gives the canvas. Positions are canvas pixels of the zone unless they say otherwise. */
export interface MapCanvasProps extends MarkerInputs {
  readonly ref?: Ref<MapCanvasHandle>;
  /** Every marker of the zone, shown or not; empty until they have loaded. */
  readonly all: readonly MapRow[];
  readonly borders: boolean;
  /** Further places of the marker whose card shows. */
  readonly dots: readonly Point[] | null;
  readonly reducedMotion: boolean;
  /** Null when the hover ends. A cluster comes with its first member. */
  readonly onHover: (item: MapItem | null, cluster?: HoverCluster) => void;
  /** Null for a click on the bare map. */
  readonly onSelect: (item: MapItem | null) => void;
  readonly onFold: (cluster: FoldCluster) => void;
  readonly onContext: (point: ContextPoint) => void;
  /** With every move of the pointer; null when it leaves the map. */
  readonly onCursor: (cursor: CursorInfo | null) => void;
  readonly onZoom: (zoom: number, fit: number) => void;
  /** True when a zoom starts; false at most once a frame while the view moves. */
  readonly onFrame: (zooming: boolean) => void;
}

/** What the markers' pictures show of their state. */
export interface MarkerState {
  /** The markers that the chosen character has done. */
  readonly done: ReadonlySet<string>;
  /** The timers without a running window. */
  readonly down: ReadonlySet<string>;
  /** When hidden cube spots were looked at. */
  readonly checked: Instants;
  readonly checkHours: number;
  /** The present minute since the epoch: stamps fade by it. */
  readonly minute: number;
  readonly clock12: boolean;
}

/** How the page moves the view. Before the map is there, all of it does nothing. */
export interface MapCanvasHandle {
  /** Centres a place, at least `rel` zoom steps above the whole zone; it never zooms out. */
  readonly flyTo: (x: number, y: number, rel?: number) => void;
  readonly fitTo: (x0: number, y0: number, x1: number, y1: number) => void;
  /** Shows the whole zone. */
  readonly fit: () => void;
  readonly zoomBy: (step: number) => void;
  /** Where a place stands on the canvas element, in screen pixels. */
  readonly pointOf: (x: number, y: number) => ScreenPoint | null;
  readonly focus: () => void;
}

export interface ScreenPoint {
  readonly x: number;
  readonly y: number;
}

export interface HoverCluster {
  readonly count: number;
  /** What it holds: layer keys, or kinds of a far cluster, joined by commas. */
  readonly label: string;
  readonly x: number;
  readonly y: number;
}

/** A cluster of markers that no zoom parts. */
export interface FoldCluster {
  readonly key: string;
  readonly ids: readonly string[];
  /** The layer keys of its members, joined by commas. */
  readonly layer: string;
  readonly x: number;
  readonly y: number;
}

export interface ContextPoint {
  readonly x: number;
  readonly y: number;
  /** On the canvas element, in screen pixels. */
  readonly px: number;
  readonly py: number;
}

export interface CursorInfo {
  readonly x: number;
  readonly y: number;
  /** The name of the area there. */
  readonly area: string | null;
}
