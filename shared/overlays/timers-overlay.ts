import { booleanOr, clamped, recordOf } from "../untrusted";
import { opacityOf, placeOr } from "./meter-overlay";

/** What the timers overlay keeps: a handle at the screen's left edge that opens to a list. */
export interface TimersOverlaySettings {
  readonly shown: boolean;
  /** The list is open; else only its handle shows. */
  readonly open: boolean;
  /** The window's top where the player left it; null is the middle of the screen's edge. */
  readonly y: number | null;
  readonly opacity: number;
  readonly width: number;
  /** Season timers are listed too. */
  readonly seasons: boolean;
  /** The open window's height as its page last told it. */
  readonly panelHeight: number | null;
}

const TIMERS_OVERLAY_WIDTH = 272;
export const TIMERS_OVERLAY_OPACITY = { min: 0.5, max: 1 } as const;
/** The folded window. */
export const TIMERS_HANDLE = { width: 28, height: 96 } as const;
/** See-through room that the page keeps around the panel for its shadow. */
export const TIMERS_OVERLAY_ROOM = { right: 12, bottom: 16 } as const;
/** How much of the work area's height the panel may take. */
export const TIMERS_PANEL_MAX_SHARE = 0.7;

export const PANEL_HEIGHT = { min: 40, max: 8000 } as const;

export const DEFAULT_TIMERS_OVERLAY: TimersOverlaySettings = {
  shown: false,
  open: false,
  y: null,
  opacity: 0.95,
  width: TIMERS_OVERLAY_WIDTH,
  seasons: false,
  panelHeight: null,
};

/** The kept record with every field of a patch that passes its rule. */
export function sanitiseTimersOverlay(
  sent: unknown,
  kept: TimersOverlaySettings,
): TimersOverlaySettings {
  const patch = recordOf<TimersOverlaySettings>(sent);
  return {
    shown: booleanOr(patch.shown, kept.shown),
    open: booleanOr(patch.open, kept.open),
    y: placeOr(patch.y, kept.y),
    opacity: opacityOf(patch.opacity, TIMERS_OVERLAY_OPACITY) ?? kept.opacity,
    width: TIMERS_OVERLAY_WIDTH,
    seasons: booleanOr(patch.seasons, kept.seasons),
    panelHeight:
      patch.panelHeight === null
        ? null
        : (clamped(patch.panelHeight, PANEL_HEIGHT.min, PANEL_HEIGHT.max) ?? kept.panelHeight),
  };
}
