import { type Box, type Size, type Spot, sizeOf } from "./box";

/** The zoom buttons take so much of the map's lower right corner. */
export const ZOOM_TOOLS: Size = { width: 60, height: 172 };

/** Where cards may stand, in screen pixels. */
export interface CardPane extends Size {
  /** What the side panel covers at the left. */
  readonly inset: number;
}

export interface CardPlace {
  readonly left: number;
  readonly top: number;
}

const MARGIN = 8;
/** Half a pixel too much is no reason to jump to another side. */
const SLACK = 0.5;

/**
 * Where a card stands beside its marker: the first of above, below, right and left that has the
 * room and leaves the marker and the zoom buttons free; else the place that covers least of them.
 */
export function cardPosition(
  { x, y }: Spot,
  { width, height }: Size,
  pane: CardPane,
  avoid = 40,
  gap = 24,
): CardPlace {
  const across = range(pane.inset + MARGIN, pane.width - width - MARGIN);
  const down = range(MARGIN, pane.height - height - MARGIN);
  const centredLeft = across(x - width / 2);
  const centredTop = down(y - height / 2);
  const places: CardPlace[] = [
    { left: centredLeft, top: y - gap - height },
    { left: centredLeft, top: y + gap },
    { left: x + gap, top: centredTop },
    { left: x - gap - width, top: centredTop },
  ];
  const marker = { x0: x - avoid / 2, y0: y - avoid / 2, x1: x + avoid / 2, y1: y + avoid / 2 };
  const tools = {
    x0: pane.width - ZOOM_TOOLS.width,
    y0: pane.height - ZOOM_TOOLS.height,
    x1: pane.width,
    y1: pane.height,
  };
  const covered = ({ left, top }: CardPlace) => {
    const card = { x0: left, y0: top, x1: left + width, y1: top + height };
    return sharedArea(marker, card) + sharedArea(tools, card);
  };
  const fits = ({ left, top }: CardPlace) =>
    left >= pane.inset + MARGIN - SLACK &&
    top >= MARGIN - SLACK &&
    left + width <= pane.width - MARGIN + SLACK &&
    top + height <= pane.height - MARGIN + SLACK;
  const free = places.find(place => fits(place) && covered(place) === 0);
  if (free) return free;
  const clamped = places.map(({ left, top }) => ({ left: across(left), top: down(top) }));
  return clamped.reduce((best, place) => (covered(place) < covered(best) ? place : best));
}

/** Pulls a value into a range; one without room keeps to its start. */
function range(low: number, high: number): (value: number) => number {
  return value => Math.max(low, Math.min(Math.max(low, high), value));
}

function sharedArea(a: Box, b: Box): number {
  const { width, height } = sizeOf({
    x0: Math.max(a.x0, b.x0),
    y0: Math.max(a.y0, b.y0),
    x1: Math.min(a.x1, b.x1),
    y1: Math.min(a.y1, b.y1),
  });
  return Math.max(0, width) * Math.max(0, height);
}
