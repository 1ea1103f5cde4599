import { areaAt, placesOf, pointInRings } from "../../../../../shared/map/areas";
import { boxAround, grown, holds, type Spot, sizeOf } from "../../../../../shared/map/box";
import {
  isLetteringLegible,
  letteringLines,
  SMALLEST_NAME_PX,
} from "../../../../../shared/map/lettering";
import type { MapArea, MapZone } from "../../../../../shared/map/map-zone";
import { type AreaNamePlacement, type AreaNameRequest, placeAreaNames } from "../layout/area-names";
import { clusterBox, plateBox } from "../layout/boxes";
import type { BandMarkers } from "./far-band";
import type { LabelLayout } from "./label-layout";
import type { Scene } from "./scene";

/** A name may stand so far outside its area, in screen pixels, where it covers no other. */
const OUTSIDE_PX = 40;
/** What a letter and a line take up, of the letters' height. */
const LETTER = 0.64;
const LINE = 1.305;

/**
 * Where the areas' names stand. A picture carries them already: while those can be read, they are enough,
 * and before that each is written on its own lettering. On drawn land they find room between the markers.
 */
export function areaNames(
  scene: Scene,
  { dots, clusters }: BandMarkers,
  { plates, badges, names }: LabelLayout,
): readonly AreaNamePlacement[] {
  const { zone } = scene.inputs;
  if (isLetteringLegible(zone, scene.scale)) return [];
  const requests = placesOf(zone).map(area => requestOf(area, zone, scene));
  if (zone.background.kind === "picture") {
    return placeAreaNames(
      requests.map(request => ({ ...request, inside: () => false })),
      [],
    );
  }
  const { panel, edges } = scene.covered();
  return placeAreaNames(
    requests,
    [
      panel,
      ...edges,
      ...badges,
      ...Array.from(names.values(), ({ box }) => box),
      ...plates.map(spot => plateBox(spot, scene.plate)),
      ...dots.map(item => clusterBox(scene.at(item), 1)),
      ...clusters
        .filter(({ form }) => form === "far")
        .map(cluster => clusterBox(scene.at(cluster), cluster.members.length, cluster.topN)),
    ],
    [...names.values()],
  );
}

function requestOf(area: MapArea, zone: MapZone, scene: Scene): AreaNameRequest {
  const [x, y] = area.label;
  const corners = area.rings.flat().map(([x, y]) => ({ x, y }));
  const box = boxAround(corners) ?? { x0: x, y0: y, x1: x, y1: y };
  const around = grown(box, OUTSIDE_PX / scene.scale);
  const { width, height } = sizeOf(box);
  const lines = letteringLines(area.name);
  return {
    ...scene.at({ x, y }),
    key: area.key,
    name: area.name,
    width: LETTER * SMALLEST_NAME_PX * Math.max(...lines.map(line => line.length)) + 4,
    height: LINE * SMALLEST_NAME_PX * lines.length,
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
