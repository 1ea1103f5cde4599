import { type Box, boxesOverlap, type Spot } from "../../../../../shared/map/box";
import type { ItemKind } from "../../../../../shared/map/kinds";
import { topKind } from "./bands";
import { BoxIndex, CellIndex } from "./cell-index";
import { apart, type LayoutPoint } from "./groups";

/** Markers that stand as one. */
export interface MarkerCluster {
  /** The smallest id in it. */
  readonly key: string;
  /** In canvas pixels. */
  readonly x: number;
  readonly y: number;
  readonly ids: readonly string[];
  readonly kinds: readonly ItemKind[];
  readonly top: ItemKind;
  /** How many are of the top kind. */
  readonly topN: number;
}

/** A cluster while it grows. */
export class ClusterGroup {
  /** How many markers it holds. */
  size = 0;
  isGone = false;
  private readonly points: LayoutPoint[] = [];
  private readonly kinds: KindCount[] = [];
  /** It stands in the middle of those that were counted here. */
  private readonly sums = { x: 0, y: 0, count: 0 };
  private shape: Shape | null = null;

  add(point: LayoutPoint): this {
    const count = point.ids?.length ?? 1;
    this.points.push(point);
    this.size += count;
    this.count(point.kind, count);
    this.weigh(point.x * count, point.y * count, count);
    return this;
  }

  /** Takes another's markers in; `moves` says whether they draw it towards them. */
  take(other: ClusterGroup, moves: boolean): void {
    for (const point of other.points) this.points.push(point);
    for (const { kind, count } of other.kinds) this.count(kind, count);
    this.size += other.size;
    if (moves) this.weigh(other.sums.x, other.sums.y, other.sums.count);
    other.isGone = true;
    this.shape = null;
  }

  /** The kind that stands for it, and how many are of it. */
  top(): KindCount {
    const kind = topKind(this.kinds.map(({ kind }) => kind));
    return this.kinds.find(one => one.kind === kind) as KindCount;
  }

  shapeOf(scale: number, boxOf: BoxOf): Shape {
    if (!this.shape) {
      const { x, y, count } = this.sums;
      const centre = { x: (x / count) * scale, y: (y / count) * scale };
      this.shape = { box: boxOf(this, centre), centre };
    }
    return this.shape;
  }

  finished(): MarkerCluster {
    const ids = this.points.flatMap(({ id, ids = [id] }) => ids).sort();
    const { kind: top, count: topN } = this.top();
    const { x, y, count } = this.sums;
    const kinds = this.kinds.map(({ kind }) => kind).sort();
    return { key: ids[0] ?? "", x: x / count, y: y / count, ids, kinds, top, topN };
  }

  private count(kind: ItemKind, more: number): void {
    const known = this.kinds.find(one => one.kind === kind);
    if (known) known.count += more;
    else this.kinds.push({ kind, count: more });
  }

  private weigh(x: number, y: number, count: number): void {
    this.sums.x += x;
    this.sums.y += y;
    this.sums.count += count;
  }
}

interface KindCount {
  readonly kind: ItemKind;
  count: number;
}

interface Shape {
  readonly box: Box;
  readonly centre: Spot;
}

/** The room that a group takes around its centre, in screen pixels. */
export type BoxOf = (group: ClusterGroup, centre: Spot) => Box;

export interface MergeOptions {
  /** Screen pixels to a canvas pixel. */
  readonly scale: number;
  /** Room that no cluster may take, in the same pixels. */
  readonly obstacles?: readonly Box[];
  /** How far a cluster without room looks for another one to join. */
  readonly reach: number;
  /** Gets the markers of clusters that found none; else they are left out. */
  readonly dropped?: string[];
}

const MOST_PASSES = 50;

/** Joins groups until none overlaps another or an obstacle. Their order decides ties. */
export function mergeOverlapping(
  groups: readonly ClusterGroup[],
  boxOf: BoxOf,
  { scale, obstacles = [], reach, dropped }: MergeOptions,
): MarkerCluster[] {
  const shape = (group: ClusterGroup) => group.shapeOf(scale, boxOf);
  const taken = new BoxIndex(obstacles);
  let live = groups;
  for (let cycle = 0; cycle < MOST_PASSES; cycle++) {
    for (let pass = 0; pass < MOST_PASSES; pass++) {
      const before = live.length;
      mergePass(live, shape);
      live = live.filter(group => !group.isGone);
      if (live.length === before) break;
    }
    if (obstacles.length === 0 || !dissolve(live, shape, taken, reach, dropped)) break;
    live = live.filter(group => !group.isGone);
  }
  return live.map(group => group.finished());
}

type ShapeOf = (group: ClusterGroup) => Shape;

/** Each group takes in one that it overlaps. */
function mergePass(groups: readonly ClusterGroup[], shape: ShapeOf): void {
  const index = new CellIndex<ClusterGroup>();
  for (const group of groups) index.put(shape(group).box, group);
  for (const group of groups) {
    if (group.isGone) continue;
    const { box } = shape(group);
    const partner = index.find(
      box,
      other => other !== group && !other.isGone && boxesOverlap(box, shape(other).box),
    );
    if (partner) group.take(partner, true);
  }
}

/** Groups in the way of an obstacle join the nearest free one, which stays where it is. */
function dissolve(
  groups: readonly ClusterGroup[],
  shape: ShapeOf,
  taken: BoxIndex,
  reach: number,
  dropped: string[] | undefined,
): boolean {
  let hasDissolved = false;
  for (const group of groups) {
    const { box, centre } = shape(group);
    if (group.isGone || !taken.hits(box)) continue;
    hasDissolved = true;
    let home: ClusterGroup | null = null;
    let nearest = reach;
    for (const other of groups) {
      if (other === group || other.isGone) continue;
      const distance = apart(centre, shape(other).centre);
      if (distance > nearest || taken.hits(shape(other).box)) continue;
      home = other;
      nearest = distance;
    }
    if (home) home.take(group, false);
    else dropped?.push(...group.finished().ids);
    group.isGone = true;
  }
  return hasDissolved;
}
