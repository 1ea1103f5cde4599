import { type Box, grown, type Spot } from "../../../../../shared/map/box";
import { boxAt, chipUnder, labelBox } from "./boxes";
import { BoxIndex } from "./cell-index";

/** A name and the words beside it are drawn up to so much narrower than their boxes together. */
const SPARE_PX = 16;

/** A marker that wants its name below it; on the canvas element, in screen pixels. */
export interface LabelRequest extends Spot {
  readonly id: string;
  readonly width: number;
  /** Higher ones choose first. */
  readonly priority: number;
  /** Whether it may cover low plates. */
  readonly overLow: boolean;
  /** The timer's words, which show whether the name does or not. */
  readonly chip?: string | null;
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
  const take = (label: LabelRequest, box: Box | null) => {
    if (box) {
      taken.put(box);
      placed.push(label.id);
    }
    // Less important names keep off the words too.
    if (!label.chip) return;
    taken.put(grown(chipUnder(label, label.chip, plateSize, box), -SPARE_PX, 0));
  };
  for (const label of ordered) {
    if (!firstIds.has(label.id)) continue;
    const box = labelBox(label, label.width, plateSize);
    const isFree = !first.hits(box);
    if (isFree) first.put(box);
    take(label, isFree ? box : null);
  }
  for (const plate of plates) (plate.low ? low : taken).put(boxAt(plate, plateSize, plateSize));
  for (const box of obstacles) taken.put(box);
  for (const label of ordered) {
    if (firstIds.has(label.id)) continue;
    const box = labelBox(label, label.width, plateSize);
    const isFree = !taken.hits(box) && (label.overLow || !low.hits(box));
    take(label, isFree ? box : null);
  }
  return placed;
}
