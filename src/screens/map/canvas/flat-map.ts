import {
  CRS,
  type LatLngBounds,
  type LatLngExpression,
  type LatLngTuple,
  latLngBounds,
  transformation,
  Map as WidgetMap,
  type ZoomPanOptions,
} from "leaflet";
import type { Box } from "../../../../shared/map/box";

/** A plain plane, where y grows downward as on the canvas. */
const FLAT: CRS = Object.assign({}, CRS.Simple, { transformation: transformation(1, 0, 1, 0) });

/** The widget's limits before a zone has its own. */
export const WIDEST_ZOOM = { min: -6, max: 4 };

const { _onZoomTransitionEnd: END_ZOOM } = WidgetMap.prototype as unknown as {
  readonly _onZoomTransitionEnd: (this: WidgetMap) => void;
};
/** A little less than the widget takes for a zoom. */
const ZOOM_MS = 230;

/** The widget's map. How far its view may reach depends on the zoom, where the widget knows one limit for all. */
export class FlatMap extends WidgetMap {
  /** Null while the view may reach anywhere. */
  limitsAt: ((zoom: number) => LatLngBounds) | null = null;
  /** When the running zoom may end by itself. */
  zoomEnds = 0;

  /** The wheel and the keys zoom through here, too. */
  override setView(center: LatLngExpression, zoom = this.getZoom(), options?: ZoomPanOptions) {
    this.finishZoom();
    this.limit(zoom);
    return super.setView(center, zoom, options);
  }

  limit(zoom = this.getZoom()): void {
    this.options.maxBounds = this.limitsAt?.(zoom);
  }

  /** Ends a running zoom where it was going: the widget would ignore any other view until then. */
  finishZoom(): void {
    this.zoomEnds = 0;
    this._onZoomTransitionEnd();
  }

  /** The widget's own. It also calls it when the time of an earlier zoom is up, which was ended long ago. */
  _onZoomTransitionEnd(): void {
    if (performance.now() >= this.zoomEnds) END_ZOOM.call(this);
  }

  /** What was dragged too far comes back. */
  keepInside(): void {
    const { maxBounds } = this.options;
    if (maxBounds) this.panInsideBounds(maxBounds);
  }
}

export function makeMap(element: HTMLElement, reducedMotion: boolean): FlatMap {
  const isAnimated = !reducedMotion;
  const map = new FlatMap(element, {
    crs: FLAT,
    // Nothing can be put on a map that shows no place yet.
    center: placeOf(0, 0),
    zoom: 0,
    minZoom: WIDEST_ZOOM.min,
    maxZoom: WIDEST_ZOOM.max,
    zoomSnap: 0,
    zoomDelta: 0.5,
    wheelPxPerZoomLevel: 100,
    attributionControl: false,
    zoomControl: false,
    boxZoom: false,
    // The camera measures the element itself: the widget would also move the land.
    trackResize: false,
    bounceAtZoomLimits: false,
    keyboardPanDelta: 120,
    maxBoundsViscosity: 0.85,
    zoomAnimation: isAnimated,
    fadeAnimation: isAnimated,
    markerZoomAnimation: isAnimated,
    inertia: isAnimated,
  });
  map.on("zoomanim", () => {
    map.zoomEnds = performance.now() + ZOOM_MS;
  });
  // A zoom may end elsewhere than it was sent to.
  map.on("zoomend", () => map.limit());
  return map.on("moveend", () => map.keepInside());
}

/** The widget takes the second coordinate first. */
export function placeOf(x: number, y: number): LatLngTuple {
  return [y, x];
}

export function boundsOf({ x0, y0, x1, y1 }: Box): LatLngBounds {
  return latLngBounds(placeOf(x0, y0), placeOf(x1, y1));
}
