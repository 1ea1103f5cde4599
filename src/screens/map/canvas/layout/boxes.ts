import type { Box, Spot } from "../../../../../shared/map/box";
import type { MapItem } from "../../../../../shared/map/items";

// How much room each drawn thing takes, in screen pixels. The stylesheet draws them to fit.

/** The plate for which labels and badges are given. */
const FULL_PLATE = 28;
const LABEL_GAP_PX = 17;
const LABEL_HEIGHT_PX = 16;
const LABEL_PAD_PX = 3;
const DOT_PX = 10;
const BADGE_HEIGHT = 24;

export function boxAt({ x, y }: Spot, width: number, height: number): Box {
  return { x0: x - width / 2, y0: y - height / 2, x1: x + width / 2, y1: y + height / 2 };
}

/** Beyond 999 a count is drawn as "999+". */
export function countWords(count: number): string {
  return count > 999 ? "999+" : String(count);
}

/** The count of the top kind, and a small "+" with that of the others. */
export function farBadgeWidth(topCount: number, others = 0): number {
  const more = others > 0 ? 3 + 6 * (1 + countWords(others).length) : 0;
  return Math.max(BADGE_HEIGHT, 30 + 7 * countWords(topCount).length + more);
}

/** A far cluster's badge; one marker alone is a dot. */
export function clusterBox(centre: Spot, count: number, topCount = count): Box {
  return count === 1
    ? boxAt(centre, DOT_PX, DOT_PX)
    : boxAt(centre, farBadgeWidth(topCount, count - topCount), BADGE_HEIGHT);
}

/** The count at the upper right of a plate. */
export function countBadgeBox({ x, y }: Spot, count: number, plateSize: number): Box {
  const scale = plateSize / FULL_PLATE;
  const width = Math.max(20, 6.5 * countWords(count).length + 10) * scale;
  return { x0: x + 6, y0: y - 3 - 18 * scale, x1: x + 6 + width, y1: y - 3 };
}

export function plateBox(centre: Spot, size: number): Box {
  return boxAt(centre, size + 2, size + 2);
}

/** The mark of a done marker, at the lower right of its plate. */
export function doneBox({ x, y }: Spot): Box {
  return { x0: x + 3, y0: y + 3, x1: x + 18, y1: y + 18 };
}

export function chipBox(x: number, top: number, text: string): Box {
  const half = (6 * text.length + 10) / 2;
  return { x0: x - half, y0: top, x1: x + half, y1: top + 18 };
}

/** The words of a marker's timer: below its name where that shows, else below its plate. */
export function chipUnder(
  { x, y }: Spot,
  text: string,
  plateSize: number,
  name: Box | null = null,
): Box {
  return chipBox(x, (name?.y1 ?? y + plateSize / 2) + 3, text);
}

/** The name under a marker; null for what needs none. */
export function labelText(item: MapItem): string | null {
  if (item.kind === "gather" || item.kind === "rift") return null;
  return (item.kind === "pets" ? item.facts.monster : item.name) || null;
}

export function labelWidth(text: string): number {
  return Math.min(160, 6.7 * text.length + 4) + 2 * LABEL_PAD_PX;
}

export function labelBox({ x, y }: Spot, width: number, plateSize: number): Box {
  const top = y + Math.max((LABEL_GAP_PX * plateSize) / FULL_PLATE, plateSize / 2 + 3);
  return { x0: x - width / 2, y0: top, x1: x + width / 2, y1: top + LABEL_HEIGHT_PX };
}
