import type { Bounds, Point, Size } from "./types";

export function areSame(a: Bounds, b: Bounds): boolean {
  return a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;
}

export function overlap(a: Bounds, b: Bounds): boolean {
  return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

/** A size, or as much of it as the area has room for. */
export function within({ width, height }: Size, area: Size): Size {
  return { width: Math.min(width, area.width), height: Math.min(height, area.height) };
}

export function middleOf(area: Bounds, { width, height }: Size): Bounds {
  return {
    x: area.x + Math.floor((area.width - width) / 2),
    y: area.y + Math.floor((area.height - height) / 2),
    width,
    height,
  };
}

/** The place nearest to home at which a window of that size is whole in the area. */
export function wholePlace(home: Point, size: Size, area: Bounds): Point {
  return {
    x: held(home.x, size.width, area.x, area.width),
    y: held(home.y, size.height, area.y, area.height),
  };
}

/** What is longer than its room begins where the room does. */
export function held(at: number, length: number, start: number, room: number): number {
  return Math.max(start, Math.min(at, start + room - length));
}
