import {
  TIMERS_OVERLAY_ROOM,
  TIMERS_PANEL_MAX_SHARE,
} from "../../../../shared/overlays/timers-overlay";

/** The panel's parts in pixels, their lines included, as its stylesheet draws them. */
const TIMERS_OVERLAY_ROWS = { head: 44, row: 48, foot: 28 } as const;

/** Past it, the list scrolls. */
export function maxPanelHeight(): number {
  return Math.floor(screen.availHeight * TIMERS_PANEL_MAX_SHARE);
}

/**
 * How tall a window the open list needs: told beforehand, the window opens at its full size.
 * Without rows the panel has to be drawn first.
 */
export function panelHeightFor(rows: number, greatest: number): number | undefined {
  if (rows === 0) return undefined;
  const { head, row, foot } = TIMERS_OVERLAY_ROWS;
  return Math.min(head + rows * row + foot, Math.floor(greatest)) + TIMERS_OVERLAY_ROOM.bottom;
}
