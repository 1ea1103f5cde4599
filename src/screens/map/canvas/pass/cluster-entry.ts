import type { Spot } from "../../../../../shared/map/box";
import { layerKeyOfItem, type MapItem, timerOf } from "../../../../../shared/map/items";
import { KINDS } from "../../../../../shared/map/kinds";
import type { PointGroup } from "../layout/groups";
import type { MarkerCluster } from "../layout/merge";

/** A cluster to draw. */
export interface ClusterEntry extends Spot {
  readonly key: string;
  /** Markers of one running timer, a count far away, or plates that would touch. */
  readonly form: "live" | "far" | "touch";
  /** Whose picture it shows. */
  readonly first: MapItem;
  readonly members: readonly MapItem[];
  /** What it holds: layer keys, or kinds, joined by commas. */
  readonly layer: string;
  /** Far away: how many are of the first one's kind. */
  readonly topN?: number;
}

export type ItemsById = ReadonlyMap<string, MapItem>;

function membersOf(ids: readonly string[], items: ItemsById): [MapItem, ...MapItem[]] {
  return ids.flatMap(id => items.get(id) ?? []) as [MapItem, ...MapItem[]];
}

export function liveCluster({ key, x, y, ids }: PointGroup, items: ItemsById): ClusterEntry {
  const members = membersOf(ids, items);
  const [first] = members;
  return { key: `live:${key}`, form: "live", x, y, first, members, layer: first.kind };
}

export function farCluster(cluster: MarkerCluster, items: ItemsById): ClusterEntry {
  const { key, x, y, ids, kinds, top, topN } = cluster;
  const members = membersOf(ids, items);
  const first = members.find(({ kind }) => kind === top) ?? members[0];
  return { key: `far:${key}`, form: "far", x, y, first, members, layer: kinds.join(","), topN };
}

export function touchCluster({ key, x, y, ids }: MarkerCluster, items: ItemsById): ClusterEntry {
  const members = membersOf(ids, items);
  const layers = new Set(members.map(layerKeyOfItem));
  return {
    key: `cl:touch:${key}`,
    form: "touch",
    x,
    y,
    first: topMember(members),
    members,
    layer: [...layers].join(","),
  };
}

/** The first of the highest kind. */
export function topMember(members: readonly [MapItem, ...MapItem[]]): MapItem {
  return members.reduce((top, item) =>
    KINDS[item.kind].priority > KINDS[top.kind].priority ? item : top,
  );
}

/** Whether it has room for the words of a timer. */
export function hasChip({ form, first }: ClusterEntry): boolean {
  return form !== "far" && timerOf(first) !== null;
}
