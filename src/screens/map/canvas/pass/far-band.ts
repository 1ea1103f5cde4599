import { grouped } from "../../../../../shared/grouped";
import { type Box, grown } from "../../../../../shared/map/box";
import { type MapItem, timerOf } from "../../../../../shared/map/items";
import { besideNames } from "../layout/beside-names";
import { chipBox, countBadgeBox, doneBox, plateBox } from "../layout/boxes";
import { farClusters } from "../layout/clusters";
import { groupByProximity } from "../layout/groups";
import type { MarkerCluster } from "../layout/merge";
import { groundNames } from "./area-names";
import type { BandMarkers } from "./band-markers";
import { pickChipHolders } from "./chip-holders";
import { type ClusterEntry, farCluster, type ItemsById, liveCluster } from "./cluster-entry";
import type { LastResult } from "./last-result";
import { GROWN, type Scene } from "./scene";

const LIVE_CLUSTER_PX = 64;
/** The ring around a plate, on both sides together. */
const RINGS_PX = 4;

/** Far away, special markers are whole, single ones dots, and the others counts around them. */
export function farBand(
  scene: Scene,
  items: ItemsById,
  counts: LastResult<readonly MarkerCluster[]>,
): BandMarkers {
  const { inputs, view } = scene;
  const special: MapItem[] = [];
  const others: MapItem[] = [];
  for (const item of inputs.items) (scene.isSpecial(item) ? special : others).push(item);
  const live = liveClusters(special, scene, items);
  const clustered = new Set(live.flatMap(({ members }) => members));
  const singles = special.filter(item => !clustered.has(item));

  const obstacles = roomOf(singles, live, scene);
  const groups = counts(
    [view.zoom, inputs.items, inputs.selected, inputs.temporary, inputs.goals, inputs.live],
    obstacles,
    () => {
      const { scale } = scene;
      const clusters = farClusters(others, scale, obstacles);
      return besideNames(clusters, scale, groundNames(scene), obstacles);
    },
  );
  const seen = groups.filter(group => scene.isSeen(group));
  return {
    singles: singles.filter(item => scene.isDrawn(item)),
    dots: seen.flatMap(({ ids, key }) => (ids.length === 1 ? (items.get(key) ?? []) : [])),
    clusters: [
      ...live.filter(cluster => scene.isSeen(cluster)),
      ...seen.filter(({ ids }) => ids.length > 1).map(group => farCluster(group, items)),
    ],
  };
}

/** Markers close together whose one timer runs. */
function liveClusters(special: readonly MapItem[], scene: Scene, items: ItemsById): ClusterEntry[] {
  const live = special.filter(
    item => timerOf(item) !== null && scene.isLive(item) && !scene.isMarked(item),
  );
  return [...grouped(live, timerOf).values()]
    .flatMap(members => groupByProximity(members, LIVE_CLUSTER_PX / scene.scale))
    .filter(({ ids }) => ids.length > 1)
    .map(group => liveCluster(group, items));
}

/** The room that counts leave to special markers and their words. */
function roomOf(singles: readonly MapItem[], live: readonly ClusterEntry[], scene: Scene): Box[] {
  const { plate, inputs } = scene;
  const holders = pickChipHolders(singles, live, scene);
  const chipRoom = (item: MapItem, spot: { x: number; y: number }, isGrown: boolean): Box[] => {
    const chip = scene.chipOf(item);
    const isShown = item.id === inputs.selected || (holders.has(item.id) && chip?.tone !== "");
    if (!chip || !isShown) return [];
    const top = spot.y + ((isGrown ? 18 : 14) * plate) / 28 + 3;
    return [grown(chipBox(spot.x, top, chip.text), 6, 0)];
  };
  return [
    ...singles.flatMap(item => {
      const spot = scene.at(item);
      const isGrown = scene.isMarked(item);
      return [
        plateBox(spot, plate * (isGrown ? GROWN : 1) + RINGS_PX),
        ...(scene.isDone(item) ? [doneBox(spot)] : []),
        ...chipRoom(item, spot, isGrown),
      ];
    }),
    ...live.flatMap(cluster => {
      const spot = scene.at(cluster);
      return [
        plateBox(spot, plate + RINGS_PX),
        countBadgeBox(spot, cluster.members.length, plate),
        ...chipRoom(cluster.first, spot, false),
      ];
    }),
  ];
}
