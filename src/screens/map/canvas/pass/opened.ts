import { boxAround, centreOf, type Spot, sizeOf } from "../../../../../shared/map/box";
import { clusterZoom, fitZoom } from "../../../../../shared/map/zoom";
import type { PlannedMarker } from "./plan";
import type { MarkerView } from "./scene";

/** Around the members of a count, in screen pixels. */
const COUNT_MARGIN_PX = 160;
const PLATES_STEP = 1.5;

export interface OpenedView extends Spot {
  readonly zoom: number;
  /** Whether the place comes to the middle of what the side panel leaves. */
  readonly besidePanel: boolean;
}

/** Where a click on a cluster leads; null at the closest, where nothing parts its plates. */
export function openedView(
  { members, far, x, y }: PlannedMarker,
  view: MarkerView,
  inset: number,
): OpenedView | null {
  const { zoom, fit, max } = view;
  const box = far && boxAround(members);
  if (box) {
    const rowsFit = fitZoom(sizeOf(box), view, inset + COUNT_MARGIN_PX, COUNT_MARGIN_PX);
    return { ...centreOf(box), zoom: clusterZoom({ zoom, fit, max, rowsFit }), besidePanel: true };
  }
  if (zoom >= max - 0.01) return null;
  return { x, y, zoom: Math.min(zoom + PLATES_STEP, max), besidePanel: false };
}
