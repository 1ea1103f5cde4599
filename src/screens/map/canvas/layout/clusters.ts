import { type Box, grown } from "../../../../../shared/map/box";
import { boxAt, clusterBox, countBadgeBox } from "./boxes";
import { byId, type LayoutPoint } from "./groups";
import { ClusterGroup, type MarkerCluster, mergeOverlapping } from "./merge";

const FAR_CELL_PX = 48;
/** Around a far cluster, on every side. */
const CLUSTER_PAD_PX = 1;
/** How far a cluster in the way of something looks for another one. */
export const DISSOLVE_REACH_PX = 2 * FAR_CELL_PX;

/**
 * The counts that stand for markers far away. `obstacles` are in screen pixels of the whole zone:
 * a count that finds no free one near it isn't drawn.
 */
export function farClusters(
  points: readonly LayoutPoint[],
  scale: number,
  obstacles: readonly Box[] = [],
): MarkerCluster[] {
  const cell = FAR_CELL_PX / scale;
  const cells = new Map<string, ClusterGroup>();
  for (const point of [...points].sort(byId)) {
    const key = `${Math.floor(point.x / cell)}:${Math.floor(point.y / cell)}`;
    const group = cells.get(key) ?? new ClusterGroup();
    cells.set(key, group.add(point));
  }
  const groups = [...cells].sort(([a], [b]) => (a < b ? -1 : 1)).map(([, group]) => group);
  return mergeOverlapping(
    groups,
    (group, centre) => grown(clusterBox(centre, group.size, group.top().count), CLUSTER_PAD_PX),
    { scale, obstacles, reach: DISSOLVE_REACH_PX },
  );
}

interface PlateOptions {
  readonly obstacles?: readonly Box[];
  readonly reach?: number;
  readonly dropped?: string[];
}

/** Markers whose plates would touch, as one plate with a count. */
export function clusterPlates(
  points: readonly LayoutPoint[],
  plateSize: number,
  scale: number,
  { reach = 3 * plateSize, ...options }: PlateOptions = {},
): MarkerCluster[] {
  const groups = [...points].sort(byId).map(point => new ClusterGroup().add(point));
  return mergeOverlapping(
    groups,
    ({ size }, centre) => {
      const plate = boxAt(centre, plateSize, plateSize);
      if (size === 1) return plate;
      const badge = countBadgeBox(centre, size, plateSize);
      return { ...plate, y0: Math.min(plate.y0, badge.y0), x1: Math.max(plate.x1, badge.x1) };
    },
    { scale, reach, ...options },
  );
}
