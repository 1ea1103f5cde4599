import sharp from "sharp";
import { SIDE } from "./picture";

/** Something small that stands on the map, drawn around its foot at 0, 0: what is up has y below 0. */
export interface Drawing {
  readonly svg: string;
  /** Whole pixels from the foot to each side, to the top and to the bottom. */
  readonly aside: number;
  readonly up: number;
  readonly down: number;
}

/** Several drawings as one, each that far from the common foot. */
export function group(
  ...parts: readonly (readonly [drawing: Drawing, x: number, y: number])[]
): Drawing {
  return {
    svg: parts.map(([{ svg }, x, y]) => `<g transform="translate(${x} ${y})">${svg}</g>`).join(""),
    aside: Math.max(...parts.map(([{ aside }, x]) => aside + Math.abs(x))),
    up: Math.max(...parts.map(([{ up }, , y]) => up - y)),
    down: Math.max(...parts.map(([{ down }, , y]) => down + y)),
  };
}

export interface Thing {
  readonly drawing: Drawing;
  /** Where its foot stands, in pixels of the picture. */
  readonly x: number;
  readonly y: number;
  /** Above 1 it is brighter than drawn, below 1 darker. */
  readonly glow: number;
}

/** Draws them all, the farthest first: what stands before something covers it. */
export async function drawThings(picture: Uint8Array, things: readonly Thing[]): Promise<void> {
  const stamps = await stampsOf(new Set(things.map(({ drawing }) => drawing)));
  for (const thing of things.toSorted((a, b) => a.y - b.y || a.x - b.x)) {
    const stamp = stamps.get(thing.drawing);
    if (stamp) press(picture, stamp, thing);
  }
}

/** A drawing as pixels: red, green, blue and how much they cover. */
interface Stamp {
  readonly width: number;
  readonly pixels: Uint8Array;
}

async function stampsOf(drawings: ReadonlySet<Drawing>): Promise<Map<Drawing, Stamp>> {
  if (drawings.size === 0) return new Map();
  const width = 2 * Math.max(...[...drawings].map(({ aside }) => aside));
  let height = 0;
  const tops = new Map<Drawing, number>();
  for (const drawing of drawings) {
    tops.set(drawing, height);
    height += drawing.up + drawing.down;
  }
  // An inner picture cuts off what reaches out of it, or it would show up in the next one.
  const parts = [...tops].map(([{ svg, aside, up, down }, top]) => {
    const box = `${-aside} ${-up} ${aside * 2} ${up + down}`;
    return `<svg y="${top}" width="${aside * 2}" height="${up + down}" viewBox="${box}">${svg}</svg>`;
  });
  const sheet = await sharp(
    Buffer.from(
      `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${parts.join("")}</svg>`,
    ),
  )
    .ensureAlpha()
    .raw()
    .toBuffer();
  return new Map(
    [...tops].map(([drawing, top]) => {
      const bottom = top + drawing.up + drawing.down;
      return [drawing, { width, pixels: sheet.subarray(top * width * 4, bottom * width * 4) }];
    }),
  );
}

function press(
  picture: Uint8Array,
  { width, pixels }: Stamp,
  { drawing, x, y, glow }: Thing,
): void {
  const left = Math.round(x) - drawing.aside;
  const top = Math.round(y) - drawing.up;
  for (let row = 0; row < drawing.up + drawing.down; row++) {
    let from = row * width * 4;
    let to = ((top + row) * SIDE + left) * 3;
    for (let column = 0; column < drawing.aside * 2; column++, from += 4, to += 3) {
      const cover = pixels[from + 3] / 255;
      if (cover === 0) continue;
      picture[to] += (Math.min(255, pixels[from] * glow) - picture[to]) * cover;
      picture[to + 1] += (Math.min(255, pixels[from + 1] * glow) - picture[to + 1]) * cover;
      picture[to + 2] += (Math.min(255, pixels[from + 2] * glow) - picture[to + 2]) * cover;
    }
  }
}
