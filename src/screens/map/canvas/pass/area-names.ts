import { areaAt, placesOf, pointInRings } from "../../../../../shared/map/areas";
import {
  type Box,
  boxAround,
  grown,
  holds,
  type Size,
  type Spot,
  sizeOf,
} from "../../../../../shared/map/box";
import { letteringLines, letteringPx, SMALLEST_NAME_PX } from "../../../../../shared/map/lettering";
import type { MapArea, MapZone } from "../../../../../shared/map/map-zone";
import { type AreaNamePlacement, type AreaNameRequest, placeAreaNames } from "../layout/area-names";
import { boxAt, clusterBox, plateBox } from "../layout/boxes";
import type { BandMarkers } from "./band-markers";
import type { LabelLayout } from "./label-layout";
import type { Scene } from "./scene";

/** A name may stand so far outside its area, in screen pixels, where it covers no other. */
const OUTSIDE_PX = 40;
/** What a letter and a line take up, of the letters' height. */
const LETTER = 0.64;
const LINE = 1.305;
/** Of a line's height, what is empty above and below the letters. */
const SPARE = 0.35;
/** Smaller ones are no words any more. */
const SMALLEST_WORDS_PX = 7;

/** The room of the names that stand on the ground, in screen pixels from the zone's own corner. */
export function groundNames(scene: Scene): readonly Box[] {
  const { zone, zoneNames } = scene.inputs;
  const painted = letteringPx(zone, scene.scale);
  if (painted === 0) return [];
  const height = zoneNames ? Math.max(painted, SMALLEST_NAME_PX) : painted;
  if (height < SMALLEST_WORDS_PX) return [];
  return placesOf(zone).map(({ name, label: [x, y] }) => {
    const size = nameSize(name, height);
    return boxAt(scene.at({ x, y }), size.width, size.height - SPARE * height);
  });
}

/**
 * Where the areas' names stand. A picture carries them already: while those can be read, they are enough,
 * and before that each is written on its own lettering or not at all. On drawn land they find room between
 * the markers.
 */
export function areaNames(
  scene: Scene,
  { dots, clusters }: BandMarkers,
  { plates, badges, names }: LabelLayout,
): readonly AreaNamePlacement[] {
  const { zone } = scene.inputs;
  if (letteringPx(zone, scene.scale) >= SMALLEST_NAME_PX) return [];
  const requests = placesOf(zone).map(area => requestOf(area, zone, scene));
  const markers = [
    ...badges,
    ...Array.from(names.values(), ({ box }) => box),
    ...plates.map(spot => plateBox(spot, scene.plate)),
    ...clusters
      .filter(({ form }) => form === "far")
      .map(cluster => clusterBox(scene.at(cluster), cluster.members.length, cluster.topN)),
  ];
  if (zone.background.kind === "picture") {
    // They can't step aside. With a dot on them, or at the window's edge, they can still be read.
    return placeAreaNames(
      requests.map(request => ({ ...request, inside: () => false })),
      markers,
      [...names.values()],
    );
  }
  const { panel, edges } = scene.covered();
  const spots = dots.map(item => clusterBox(scene.at(item), 1));
  return placeAreaNames(requests, [panel, ...edges, ...spots, ...markers], [...names.values()]);
}

function requestOf(area: MapArea, zone: MapZone, scene: Scene): AreaNameRequest {
  const [x, y] = area.label;
  const corners = area.rings.flat().map(([x, y]) => ({ x, y }));
  const box = boxAround(corners) ?? { x0: x, y0: y, x1: x, y1: y };
  const around = grown(box, OUTSIDE_PX / scene.scale);
  const { width, height } = sizeOf(box);
  return {
    ...scene.at({ x, y }),
    key: area.key,
    name: area.name,
    ...nameSize(area.name, SMALLEST_NAME_PX),
    size: width * height,
    inside(spot: Spot) {
      const place = { x: spot.x / scene.scale, y: spot.y / scene.scale };
      if (!holds(around, place)) return false;
      return (
        pointInRings(area.rings, place.x, place.y) ||
        areaAt(zone.regions, place.x, place.y) === null
      );
    },
  };
}

function nameSize(name: string, letters: number): Size {
  const lines = letteringLines(name);
  const longest = Math.max(...lines.map(line => line.length));
  return { width: LETTER * letters * longest + 4, height: LINE * letters * lines.length };
}
