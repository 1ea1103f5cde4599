import type { Box, Spot } from "../../../../../shared/map/box";
import { boxAt, labelBox } from "./boxes";
import { BoxIndex } from "./cell-index";

/** A marker that wants its name below it; on the canvas element, in screen pixels. */
export interface LabelRequest extends Spot {
  readonly id: string;
  readonly width: number;
  /** Higher ones choose first. */
  readonly priority: number;
  /** Whether it may cover low plates. */
  readonly overLow: boolean;
}

export interface PlateSpot extends Spot {
  readonly low: boolean;
}

/** The ids of the names that have the room. Those of `firstIds` may cover other plates. */
export function placeLabels(
  labels: readonly LabelRequest[],
  plates: readonly PlateSpot[],
  plateSize: number,
  obstacles: readonly Box[] = [],
  firstIds: ReadonlySet<string> = new Set(),
): string[] {
  const ordered = [...labels].sort((a, b) => b.priority - a.priority || a.x - b.x || a.y - b.y);
  const placed: string[] = [];
  const taken = new BoxIndex();
  const low = new BoxIndex();
  const first = new BoxIndex(obstacles);
  for (const label of ordered) {
    if (!firstIds.has(label.id)) continue;
    const box = labelBox(label, label.width, plateSize);
    if (first.hits(box)) continue;
    first.put(box);
    taken.put(box);
    placed.push(label.id);
  }
  for (const plate of plates) (plate.low ? low : taken).put(boxAt(plate, plateSize, plateSize));
  for (const box of obstacles) taken.put(box);
  for (const label of ordered) {
    if (firstIds.has(label.id)) continue;
    const box = labelBox(label, label.width, plateSize);
    if (taken.hits(box) || (!label.overLow && low.hits(box))) continue;
    taken.put(box);
    placed.push(label.id);
  }
  return placed;
}
