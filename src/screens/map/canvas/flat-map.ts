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

/** The widget's map. How far its view may reach depends on the zoom, where the widget knows one limit for all. */
export class FlatMap extends WidgetMap {
  /** Null while the view may reach anywhere. */
  limitsAt: ((zoom: number) => LatLngBounds) | null = null;

  /** The wheel and the keys zoom through here, too. */
  override setView(center: LatLngExpression, zoom = this.getZoom(), options?: ZoomPanOptions) {
    this.limit(zoom);
    return super.setView(center, zoom, options);
  }

  limit(zoom = this.getZoom()): void {
    this.options.maxBounds = this.limitsAt?.(zoom);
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
  // While it zooms, the widget would drop whatever else the wheel says.
  const wheel = map.scrollWheelZoom as unknown as { _performZoom(): void };
  const zoomOn = wheel._performZoom;
  wheel._performZoom = () => {
    finishZoom(map);
    zoomOn.call(wheel);
  };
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

/** Ends a running zoom where it was going: the widget would ignore any other view until then. */
export function finishZoom(map: WidgetMap): void {
  (map as unknown as { _onZoomTransitionEnd(): void })._onZoomTransitionEnd();
}
