/** A rectangle with upright sides; y grows downward. */
export interface Box {
  readonly x0: number;
  readonly y0: number;
  readonly x1: number;
  readonly y1: number;
}

export interface Spot {
  readonly x: number;
  readonly y: number;
}

export interface Size {
  readonly width: number;
  readonly height: number;
}

/** Boxes that only touch don't overlap. */
export function boxesOverlap(a: Box, b: Box): boolean {
  return a.x0 < b.x1 && b.x0 < a.x1 && a.y0 < b.y1 && b.y0 < a.y1;
}

/** The smallest box that holds all of them; null without any. */
export function boxAround(spots: Iterable<Spot>): Box | null {
  // Starts inside out, so that the first spot sets all four sides.
  let [x0, y0, x1, y1] = [Infinity, Infinity, -Infinity, -Infinity];
  for (const { x, y } of spots) {
    x0 = Math.min(x0, x);
    y0 = Math.min(y0, y);
    x1 = Math.max(x1, x);
    y1 = Math.max(y1, y);
  }
  // Without spots x0 is still Infinity and x1 -Infinity; a single spot gives a box of zero size.
  return x0 <= x1 ? { x0, y0, x1, y1 } : null;
}

/**
 * Each side moves, so a width of 10 grown by 2 becomes 14.
 */
export function grown({ x0, y0, x1, y1 }: Box, across: number, down = across): Box {
  return { x0: x0 - across, y0: y0 - down, x1: x1 + across, y1: y1 + down };
}

export function centreOf({ x0, y0, x1, y1 }: Box): Spot {
  return { x: (x0 + x1) / 2, y: (y0 + y1) / 2 };
}

/**
 * Negative where the sides are swapped: `sharedArea` gets that for boxes that lie apart, and
 * counts it as 0.
 */
export function sizeOf({ x0, y0, x1, y1 }: Box): Size {
  return { width: x1 - x0, height: y1 - y0 };
}

/**
 * Points on the edge count as inside, unlike touching in `boxesOverlap`.
 */
export function holds({ x0, y0, x1, y1 }: Box, { x, y }: Spot): boolean {
  return x >= x0 && x <= x1 && y >= y0 && y <= y1;
}
