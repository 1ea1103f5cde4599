import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import type { Bounds } from "../types";

interface Preferences {
  readonly browser?: { readonly app_window_placement?: object };
}

/**
 * Lets the browser's first window open at a place, as if it had stood there when the browser last
 * ended. Said on the command line, the place and the size would be those of all later windows too.
 */
export function keepFirstPlace(profile: string, address: string, bounds: Bounds, area: Bounds) {
  const file = join(profile, "Default", "Preferences");
  const kept = readPreferences(file);
  const { hostname, pathname } = new URL(address);
  const [left, top, right, bottom] = edges(bounds);
  const [areaLeft, areaTop, areaRight, areaBottom] = edges(area);
  const place = {
    left,
    top,
    right,
    bottom,
    maximized: false,
    work_area_left: areaLeft,
    work_area_top: areaTop,
    work_area_right: areaRight,
    work_area_bottom: areaBottom,
  };
  const browser = {
    ...kept.browser,
    app_window_placement: { [`${hostname}_${pathname}`]: place },
  };
  try {
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, JSON.stringify({ ...kept, browser }));
  } catch {
    // The disk is full: the window then opens where the browser likes.
  }
}

const edges = ({ x, y, width, height }: Bounds) => [x, y, x + width, y + height] as const;

/** None at the browser's first start, or after a write that was cut off. */
function readPreferences(file: string): Preferences {
  try {
    return JSON.parse(readFileSync(file, "utf8"));
  } catch {
    return {};
  }
}
