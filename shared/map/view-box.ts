import { placesOf } from "./areas";
import { type Box, boxAround, centreOf, grown, type Spot, sizeOf } from "./box";
import type { MapZone } from "./map-zone";

/** Of the larger side, on every side. */
const ZONE_MARGIN = 0.04;
/** Of each side, on both ends. */
const FIRST_VIEW_MARGIN = 0.06;
const SMALLEST_FIRST_VIEW = 400;

/** What the zone's land and markers cover, with a margin; the whole canvas when there is nothing. */
export function zoneBox(
  { canvas, regions }: Pick<MapZone, "canvas" | "regions">,
  markers: readonly Spot[],
): Box {
  const corners = placesOf({ regions }).flatMap(({ rings }) =>
    rings.flat().map(([x, y]) => ({ x, y })),
  );
  const covered = boxAround([...corners, ...markers]);
  if (!covered) return clamped({ x0: 0, y0: 0, x1: canvas.width, y1: canvas.height }, canvas);
  const { width, height } = sizeOf(covered);
  return clamped(grown(covered, ZONE_MARGIN * Math.max(width, height)), canvas);
}

/** What a zone shows first: its markers, since the edges of a picture are mere sea. */
export function firstViewBox(
  zone: Pick<MapZone, "canvas" | "regions" | "background">,
  markers: readonly Spot[],
): Box {
  const covered = boxAround(markers);
  if (zone.background.kind === "drawn" || !covered) return zoneBox(zone, markers);
  const { x, y } = centreOf(covered);
  const { width, height } = sizeOf(covered);
  const half = (side: number) =>
    (Math.max(side, SMALLEST_FIRST_VIEW) / 2) * (1 + 2 * FIRST_VIEW_MARGIN);
  return clamped(grown({ x0: x, y0: y, x1: x, y1: y }, half(width), half(height)), zone.canvas);
}

function clamped({ x0, y0, x1, y1 }: Box, { width, height }: MapZone["canvas"]): Box {
  return {
    x0: Math.max(0, x0),
    y0: Math.max(0, y0),
    x1: Math.min(width, x1),
    y1: Math.min(height, y1),
  };
}
