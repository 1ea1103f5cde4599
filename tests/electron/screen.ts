import type { Display, Rectangle } from "electron";

/** A screen as the system counts it, in pixels, and as Electron does, in points of its own size. */
export class StandInDisplay implements Pick<Display, "scaleFactor" | "bounds" | "workArea"> {
  readonly bounds: Rectangle;
  readonly workArea: Rectangle;

  constructor(
    readonly scaleFactor: number,
    private readonly pixels: Rectangle,
    /** The point of its left edge. */
    private readonly left: number,
  ) {
    this.bounds = this.toPoints(pixels);
    this.workArea = this.toPoints({ ...pixels, height: pixels.height - TASKBAR });
  }

  /** Both ways round up, so bounds come back a little larger than they were set. */
  toPixels({ x, ...bounds }: Rectangle): Rectangle {
    const pixels = enclosing({ x: x - this.left, ...bounds }, this.scaleFactor);
    return { ...pixels, x: this.pixels.x + pixels.x };
  }
  toPoints({ x, ...pixels }: Rectangle): Rectangle {
    const points = enclosing({ x: x - this.pixels.x, ...pixels }, 1 / this.scaleFactor);
    return { ...points, x: this.left + points.x };
  }
}

const TASKBAR = 60;

/** A usual notebook, whose points are larger than its pixels. */
export const notebook = new StandInDisplay(1.5, { x: 0, y: 0, width: 2560, height: 1440 }, 0);
const { width } = notebook.bounds;
/** A monitor to its right, until a test unplugs it. */
const monitor = new StandInDisplay(1, { x: 2560, y: 0, width: 1920, height: 1080 }, width);
export const displays = [notebook, monitor];

/** The display on which most of the bounds lie. */
export function displayMatching({ x, width }: Rectangle): StandInDisplay {
  const isRight = x + width / 2 >= monitor.bounds.x;
  return isRight && displays.includes(monitor) ? monitor : notebook;
}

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
