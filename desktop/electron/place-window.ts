import type { BrowserWindow, Rectangle } from "electron";

/** By so many points a scaled screen rounds. */
const ROUNDING = 2;

/**
 * Puts a window at bounds. On its way to a screen of another scale, Windows fits its size to that
 * screen a second time: what was asked for counts only once it is there.
 */
export function placeWindow(window: BrowserWindow, bounds: Rectangle): void {
  window.setBounds(bounds);
  const { width, height } = window.getBounds();
  const isFitted = [width - bounds.width, height - bounds.height].some(
    difference => Math.abs(difference) > ROUNDING,
  );
  if (isFitted) window.setBounds(bounds);
}
