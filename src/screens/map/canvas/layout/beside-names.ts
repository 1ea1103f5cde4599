import { type Box, boxesOverlap } from "../../../../../shared/map/box";
import { clusterBox } from "./boxes";
import { BoxIndex, CellIndex } from "./cell-index";
import type { MarkerCluster } from "./merge";

/** Between a name and the count that moved away from it. */
const GAP_PX = 1;

interface Count {
  cluster: MarkerCluster;
  box: Box;
}

/**
 * Far away, counts that would cut a name painted on the ground stand just above or below it, where there is
 * room. They stand for markers around them, so no place is their own. `names` and `obstacles` are in screen
 * pixels of the whole zone.
 */
export function besideNames(
  clusters: readonly MarkerCluster[],
  scale: number,
  names: readonly Box[],
  obstacles: readonly Box[] = [],
): readonly MarkerCluster[] {
  if (names.length === 0) return clusters;
  const painted = new BoxIndex(names);
  const taken = new BoxIndex(obstacles);
  const index = new CellIndex<Count>();
  const counts = clusters.map((cluster): Count => {
    const centre = { x: cluster.x * scale, y: cluster.y * scale };
    return { cluster, box: clusterBox(centre, cluster.ids.length, cluster.topN) };
  });
  for (const count of counts) index.put(count.box, count);

  const isFree = (box: Box, own: Count) =>
    !painted.hits(box) &&
    !taken.hits(box) &&
    !index.find(box, other => other !== own && boxesOverlap(box, other.box));
  for (const count of counts) {
    const { cluster, box } = count;
    if (cluster.ids.length === 1 || !painted.hits(box)) continue;
    const cut = names.filter(name => boxesOverlap(name, box));
    const up = Math.min(...cut.map(({ y0 }) => y0)) - GAP_PX - box.y1;
    const down = Math.max(...cut.map(({ y1 }) => y1)) + GAP_PX - box.y0;
    const ways = -up < down ? [up, down] : [down, up];
    const way = ways.find(y => isFree({ ...box, y0: box.y0 + y, y1: box.y1 + y }, count));
    if (way === undefined) continue;
    count.cluster = { ...cluster, y: cluster.y + way / scale };
    count.box = { ...box, y0: box.y0 + way, y1: box.y1 + way };
    index.put(count.box, count);
  }
  return counts.map(({ cluster }) => cluster);
}
