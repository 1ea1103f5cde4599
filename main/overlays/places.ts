import { held, middleOf, overlap, wholePlace, within } from "../../desktop/bounds";
import type { Bounds, Point, Screens, Size } from "../../desktop/types";
import { WINDOW_DEFAULT } from "../../shared/constants";
import { OVERLAY_PANEL, type OverlaySettings } from "../../shared/overlays/meter-overlay";

/** From the corner of the primary work area to a plate that the player never moved. */
const MARGIN = 24;

/** Where the application window stands beside such a plate: clear of it, as far as there is room. */
export function windowBeside(plateWidth: number, area: Bounds): Bounds {
  const middle = middleOf(area, within(WINDOW_DEFAULT, area));
  const clear = Math.min(MARGIN + plateWidth + MARGIN, area.width - middle.width);
  return { ...middle, x: Math.max(middle.x, area.x + clear) };
}

/** Where the player has the plate. Its default place stands in while the kept one is on no display. */
export function homePlace(
  kept: Pick<OverlaySettings, "x" | "y">,
  size: Size,
  screens: Pick<Screens, "displayFor" | "primaryWorkArea">,
): Point {
  const area = screens.primaryWorkArea();
  const corner = { x: area.x + MARGIN, y: area.y + MARGIN };
  const home = { x: kept.x ?? corner.x, y: kept.y ?? corner.y, ...size };
  return overlap(home, screens.displayFor(home)) ? { x: home.x, y: home.y } : corner;
}

/**
 * Where the plate's window stands at a size: at home, or as far left and up of it as the
 * work area needs. What the player let hang past the left or top edge hangs on.
 */
export function platePlace(home: Point, size: Size, area: Bounds): Point {
  const whole = wholePlace(home, size, area);
  return { x: Math.min(home.x, whole.x), y: Math.min(home.y, whole.y) };
}

/** The Encounters panel beside the plate: to its right, or to its left where only that has room. */
export function panelBounds(plate: Bounds, height: number, area: Bounds): Bounds {
  const { width, gap } = OVERLAY_PANEL;
  const right = plate.x + plate.width + gap;
  const left = plate.x - gap - width;
  const isLeft = right + width > area.x + area.width && left >= area.x;
  return {
    x: isLeft ? left : right,
    y: held(plate.y, height, area.y, area.height),
    width,
    height,
  };
}

/** A window at the area's left edge, whole in it. */
export function edgeBounds(y: number, size: Size, area: Bounds): Bounds {
  const width = Math.min(size.width, area.width);
  const height = Math.min(size.height, area.height);
  return { x: area.x, y: held(y, height, area.y, area.height), width, height };
}
