import type { Spot } from "../../../../../shared/map/box";
import { type MapItem, timerOf } from "../../../../../shared/map/items";
import { apart } from "../layout/groups";
import { type ClusterEntry, hasChip } from "./cluster-entry";
import type { Scene } from "./scene";

/** Within this distance, a timer's words show once. */
const CHIP_DEDUP_PX = 170;

export interface ChipPlace extends Spot {
  readonly timer: string;
}

/** From top to bottom, those that have no other of the same timer near them. */
export function withoutNeighbours<Place extends ChipPlace>(places: readonly Place[]): Place[] {
  const kept: Place[] = [];
  for (const place of [...places].sort((a, b) => a.y - b.y || a.x - b.x)) {
    const isRepeated = kept.some(
      other => other.timer === place.timer && apart(other, place) <= CHIP_DEDUP_PX,
    );
    if (!isRepeated) kept.push(place);
  }
  return kept;
}

/** The ids of the markers that show their timer's words. */
export function pickChipHolders(
  singles: readonly MapItem[],
  clusters: readonly ClusterEntry[],
  scene: Scene,
): ReadonlySet<string> {
  const candidates = [
    ...singles
      .filter(item => scene.isLive(item) || (scene.band !== "far" && scene.chipOf(item)))
      .map(item => ({ item, spot: item as Spot })),
    ...clusters.filter(hasChip).map(cluster => ({ item: cluster.first, spot: cluster as Spot })),
  ];
  const places = candidates.flatMap(({ item, spot }) => {
    const timer = timerOf(item);
    return timer === null ? [] : { ...scene.at(spot), timer, id: item.id };
  });
  return new Set(withoutNeighbours(places).map(({ id }) => id));
}
