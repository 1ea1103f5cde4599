import type { MapArea, MapZone, Point } from "./map-zone";

/** The areas that are places on the land: without the zone's frame and what lies behind doors. */
export function placesOf({ regions }: Pick<MapZone, "regions">): MapArea[] {
  return regions.filter(({ outline, instance }) => !outline && !instance);
}

/** The place under a point. A smaller area wins over the one that it lies in. */
export function areaAt(areas: readonly MapArea[], x: number, y: number): MapArea | null {
  const under = placesOf({ regions: areas }).filter(({ rings }) => pointInRings(rings, x, y));
  return under.findLast(({ parent }) => parent !== undefined) ?? under[0] ?? null;
}

/** Whether a point lies inside an odd number of the rings: an inner one cuts a hole. */
export function pointInRings(rings: readonly (readonly Point[])[], x: number, y: number): boolean {
  let isInside = false;
  for (const ring of rings) {
    let previous = ring.at(-1);
    for (const corner of ring) {
      if (previous && crosses(previous, corner, x, y)) isInside = !isInside;
      previous = corner;
    }
  }
  return isInside;
}

/** Whether a line from the point to the right crosses the edge. */
function crosses([xj, yj]: Point, [xi, yi]: Point, x: number, y: number): boolean {
  return yi > y !== yj > y && x < xi + ((xj - xi) * (y - yi)) / (yj - yi);
}
