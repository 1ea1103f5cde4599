import { grouped } from "../../../../../shared/grouped";
import { boxesOverlap } from "../../../../../shared/map/box";
import { layerKeyOfItem, type MapItem } from "../../../../../shared/map/items";
import { KINDS } from "../../../../../shared/map/kinds";
import { isNamedKind } from "../layout/bands";
import { boxAt, plateBox } from "../layout/boxes";
import { clusterPlates, DISSOLVE_REACH_PX } from "../layout/clusters";
import { gridGroups, groupByProximity, type LayoutPoint, type PointGroup } from "../layout/groups";
import type { MarkerCluster } from "../layout/merge";
import type { BandMarkers } from "./band-markers";
import { type ClusterEntry, type ItemsById, topMember, touchCluster } from "./cluster-entry";
import { layoutLabels } from "./label-layout";
import type { LastResult } from "./last-result";
import { GROWN, type Scene } from "./scene";

const GRID_GROUP_PX = 56;
const MAX_ZOOM_GROUP_PX = 24;
/** How often names give way to plates that found no room. */
const MOST_TRIES = 3;

/** Closer, markers show whole, or as one with a count where their plates would touch. */
export function closeBand(
  scene: Scene,
  items: ItemsById,
  crowds: LastResult<readonly LayoutPoint[]>,
): BandMarkers {
  const special: MapItem[] = [];
  const crowded: MapItem[] = [];
  const others: MapItem[] = [];
  for (const item of scene.inputs.items) {
    if (scene.isSpecial(item) && scene.isDrawn(item)) special.push(item);
    else if (KINDS[item.kind].isCrowded) crowded.push(item);
    else if (scene.isSeen(item)) others.push(item);
  }
  if (scene.isClosest) {
    const near = nearGroups(crowded, scene, items);
    return inPlates(clusterPlates([...others, ...near], scene.plate, scene.scale), special, items);
  }
  const apart = special.map(({ id }) => id).join(" ");
  const groups = crowds([scene.view.zoom, scene.inputs.items, apart], [], () =>
    layerGroups(crowded, scene, items),
  );
  return makeRoom(
    [...others, ...groups.filter(group => scene.isSeen(group))],
    special,
    scene,
    items,
  );
}

/** At the closest, what stands at one place goes together, whatever it is. */
function nearGroups(crowded: readonly MapItem[], scene: Scene, items: ItemsById): LayoutPoint[] {
  const seen = crowded.filter(item => scene.isSeen(item));
  return groupByProximity(seen, MAX_ZOOM_GROUP_PX / scene.scale).map(group => {
    const members = group.ids.flatMap(id => items.get(id) ?? []) as [MapItem, ...MapItem[]];
    return asPoint(group, topMember(members));
  });
}

/** The crowds of each layer, by the cells of a grid. */
function layerGroups(
  crowded: readonly MapItem[],
  scene: Scene,
  items: ItemsById,
): readonly LayoutPoint[] {
  return [...grouped(crowded, layerKeyOfItem).values()].flatMap(layer =>
    gridGroups(layer, GRID_GROUP_PX / scene.scale).flatMap(group => {
      const first = items.get(group.ids[0] ?? "");
      return first ? asPoint(group, first) : [];
    }),
  );
}

function asPoint({ x, y, ids }: PointGroup, { kind }: MapItem): LayoutPoint {
  return { id: ids[0] ?? "", x, y, kind, ids };
}

/**
 * Markers that players look for by name go first. The others then find the room that these and
 * their names leave; where there is none, names give way.
 */
function makeRoom(
  points: readonly LayoutPoint[],
  special: readonly MapItem[],
  scene: Scene,
  items: ItemsById,
): BandMarkers {
  const { plate, scale } = scene;
  const named = clusterPlates(points.filter(isNamed), plate, scale);
  const first = inPlates(named, special, items);
  const layout = layoutLabels(first.singles, first.clusters, scene);
  const obstacles = [...layout.plates.map(spot => plateBox(spot, plate)), ...layout.badges];
  for (const item of special) {
    if (scene.isMarked(item)) obstacles.push(plateBox(scene.at(item), plate * GROWN));
    if (scene.isLive(item)) obstacles.push(plateBox(scene.at(item), plate + 4));
  }

  const low = points.filter(point => !isNamed(point));
  const names = new Map(layout.names);
  let groups: readonly MarkerCluster[] = [];
  let homeless: readonly LayoutPoint[] = [];
  for (let tries = 0; tries < MOST_TRIES; tries++) {
    const dropped: string[] = [];
    groups = clusterPlates(low, plate, scale, {
      obstacles: [...obstacles, ...Array.from(names.values(), ({ box }) => box)],
      reach: DISSOLVE_REACH_PX,
      dropped,
    });
    const lost = new Set(dropped);
    homeless = low.filter(({ id }) => lost.has(id));
    const wanted = homeless.map(point => boxAt(scene.at(point), plate, plate));
    const inTheWay = [...names.values()].filter(
      ({ item, box }) => !scene.isMarked(item) && wanted.some(room => boxesOverlap(room, box)),
    );
    if (inTheWay.length === 0) break;
    for (const { item } of inTheWay) names.delete(item.id);
  }
  const placed = [...named, ...groups];
  const all =
    homeless.length === 0
      ? placed
      : clusterPlates([...placed.map(asLayoutPoint), ...homeless], plate, scale);
  return {
    ...inPlates(all, special, items),
    mayLabel: item => !isNamedKind(item.kind) || names.has(item.id),
  };
}

function isNamed({ kind }: LayoutPoint): boolean {
  return isNamedKind(kind);
}

function asLayoutPoint({ key, x, y, ids, top }: MarkerCluster): LayoutPoint {
  return { id: key, x, y, kind: top, ids };
}

/** Clusters of one are whole markers, beside the special ones. */
function inPlates(
  groups: readonly MarkerCluster[],
  special: readonly MapItem[],
  items: ItemsById,
): BandMarkers {
  const singles = [...special];
  const clusters: ClusterEntry[] = [];
  for (const group of groups) {
    const alone = group.ids.length === 1 && items.get(group.key);
    if (alone) singles.push(alone);
    else clusters.push(touchCluster(group, items));
  }
  return { singles, dots: [], clusters };
}
