import type { Size } from "./box";

/**
 * At zoom z, a canvas pixel is 2^z screen pixels wide. All rules count from the zone's fit zoom, at
 * which the whole zone shows: it can be left by so many steps.
 */
export const ZOOM_OUT_LIMIT = 1;
export const ZOOM_IN_LIMIT = 2;

/** The zoom at which a box fills a view, less its margins in screen pixels. */
export function fitZoom(box: Size, view: Size, marginX: number, marginY: number): number {
  const across = Math.max(1, view.width - marginX) / Math.max(1, box.width);
  const down = Math.max(1, view.height - marginY) / Math.max(1, box.height);
  return Math.log2(Math.min(across, down));
}

interface ClusterZoom {
  readonly zoom: number;
  readonly fit: number;
  readonly max: number;
  /** At which the cluster's members fill the view. */
  readonly rowsFit: number;
}

/** How close a click on a far cluster goes: visibly closer, but not past its members. */
export function clusterZoom({ zoom, fit, max, rowsFit }: ClusterZoom): number {
  const low = Math.max(zoom + 0.75, fit + 0.5);
  const high = Math.min(max, fit + 1.5, Math.max(low, zoom + 1));
  return Math.min(high, Math.max(low, rowsFit));
}
