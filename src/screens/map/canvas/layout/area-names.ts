import type { Box, Spot } from "../../../../../shared/map/box";
import { foldText } from "../../../../../shared/search";
import { boxAt } from "./boxes";
import { BoxIndex } from "./cell-index";
import { apart } from "./groups";

/** An area's name, with its own place on the canvas element, in screen pixels. */
export interface AreaNameRequest extends Spot {
  readonly key: string;
  readonly name: string;
  readonly width: number;
  /** Larger areas choose first. */
  readonly size: number;
  /** Whether it may stand at another place. */
  readonly inside?: (spot: Spot) => boolean;
}

export interface AreaNamePlacement {
  readonly key: string;
  /** From its own place. */
  readonly dx: number;
  readonly dy: number;
}

const AREA_NAME_HEIGHT_PX = 14;
/** Closer than this, an area needs no name beside a marker that has the same. */
const SAME_NAME_PX = 320;

const AREA_NAME_OFFSETS: readonly Spot[] = [0, -36, 36, -72, 72, -108, 108]
  .flatMap(x => [0, -22, 22, -44, 44, -66, 66, -88, 88].map(y => ({ x, y })))
  .sort((a, b) => apart(a, { x: 0, y: 0 }) - apart(b, { x: 0, y: 0 }));

/** Where the names of areas have the room, near their own places; some have none. */
export function placeAreaNames(
  areas: readonly AreaNameRequest[],
  obstacles: Iterable<Box>,
  markerNames: readonly (Spot & { readonly name: string })[] = [],
): AreaNamePlacement[] {
  const taken = new BoxIndex(obstacles);
  const markers = markerNames.map(marker => ({ ...marker, name: foldText(marker.name).trim() }));
  const placed: AreaNamePlacement[] = [];
  for (const area of [...areas].sort((a, b) => b.size - a.size || a.key.localeCompare(b.key))) {
    const name = foldText(area.name).trim();
    if (markers.some(one => one.name === name && apart(one, area) < SAME_NAME_PX)) continue;
    for (const offset of AREA_NAME_OFFSETS) {
      const spot = { x: area.x + offset.x, y: area.y + offset.y };
      const isOwnPlace = offset.x === 0 && offset.y === 0;
      if (!isOwnPlace && area.inside && !area.inside(spot)) continue;
      const box = boxAt(spot, area.width, AREA_NAME_HEIGHT_PX);
      if (taken.hits(box)) continue;
      taken.put(box);
      placed.push({ key: area.key, dx: offset.x, dy: offset.y });
      break;
    }
  }
  return placed;
}
