import type { ItemKind } from "../../../../../shared/map/kinds";

/** Something to lay out, in canvas pixels. */
export interface LayoutPoint {
  readonly id: string;
  readonly x: number;
  readonly y: number;
  readonly kind: ItemKind;
  /** The members of a group that stands here as one. */
  readonly ids?: readonly string[];
}

export interface PointGroup {
  readonly key: string;
  readonly x: number;
  readonly y: number;
  readonly ids: readonly string[];
}

interface Sums {
  readonly first: LayoutPoint;
  x: number;
  y: number;
  readonly ids: string[];
}

/** By code units, so that every computer lays the same markers out alike. */
export function byId(a: { readonly id: string }, b: { readonly id: string }): number {
  return a.id < b.id ? -1 : a.id > b.id ? 1 : 0;
}

/** The points of each cell of a grid, as one group. */
export function gridGroups(points: readonly LayoutPoint[], cell: number): PointGroup[] {
  const cells = new Map<string, Sums>();
  for (const point of points) {
    const key = `${Math.floor(point.x / cell)}:${Math.floor(point.y / cell)}`;
    const group = cells.get(key);
    if (group) join(group, point);
    else cells.set(key, begin(point));
  }
  return [...cells].map(([key, group]) => finished(key, group));
}

/**
 * Points that lie closer than `distance` to the first of their group. Measuring to that one, and not
 * to a middle that moves, keeps long rows of markers from becoming one group.
 */
export function groupByProximity(points: readonly LayoutPoint[], distance: number): PointGroup[] {
  const groups: Sums[] = [];
  const cells = new Map<string, number[]>();
  const cellKey = (column: number, row: number) => `${column}:${row}`;
  for (const point of [...points].sort(byId)) {
    const column = Math.floor(point.x / distance);
    const row = Math.floor(point.y / distance);
    let earliest = Number.POSITIVE_INFINITY;
    for (let x = column - 1; x <= column + 1; x++) {
      for (let y = row - 1; y <= row + 1; y++) {
        for (const index of cells.get(cellKey(x, y)) ?? []) {
          const first = groups[index]?.first;
          if (index < earliest && first && apart(first, point) < distance) earliest = index;
        }
      }
    }
    const group = groups[earliest];
    if (group) {
      join(group, point);
      continue;
    }
    const key = cellKey(column, row);
    cells.set(key, [...(cells.get(key) ?? []), groups.length]);
    groups.push(begin(point));
  }
  return groups.map(group => finished(group.first.id, group));
}

export function apart(
  a: { readonly x: number; readonly y: number },
  b: { readonly x: number; readonly y: number },
): number {
  // Many times faster than `hypot`, which also minds numbers beyond any map.
  return Math.sqrt((a.x - b.x) ** 2 + (a.y - b.y) ** 2);
}

function begin(first: LayoutPoint): Sums {
  return { first, x: first.x, y: first.y, ids: [first.id] };
}

function join(group: Sums, point: LayoutPoint): void {
  group.x += point.x;
  group.y += point.y;
  group.ids.push(point.id);
}

function finished(key: string, { x, y, ids }: Sums): PointGroup {
  return { key, x: x / ids.length, y: y / ids.length, ids };
}
