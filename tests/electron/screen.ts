import type { Display, Rectangle } from "electron";

/** A usual notebook: its points are larger than its pixels. */
const SCALE = 1.5;
const PIXELS = { width: 2560, height: 1440, taskbar: 60 };

/** Both ways round up, so bounds come back a little larger than they were set. */
export const toPixels = (points: Rectangle): Rectangle => enclosing(points, SCALE);
export const toPoints = (pixels: Rectangle): Rectangle => enclosing(pixels, 1 / SCALE);

function enclosing({ x, y, width, height }: Rectangle, scale: number): Rectangle {
  const left = Math.floor(x * scale);
  const top = Math.floor(y * scale);
  return {
    x: left,
    y: top,
    width: Math.ceil((x + width) * scale) - left,
    height: Math.ceil((y + height) * scale) - top,
  };
}

const { width, height, taskbar } = PIXELS;

export const display = {
  scaleFactor: SCALE,
  bounds: toPoints({ x: 0, y: 0, width, height }),
  workArea: toPoints({ x: 0, y: 0, width, height: height - taskbar }),
} satisfies Partial<Display>;
