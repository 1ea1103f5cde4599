import { MINUTE } from "../units";
import type { Timer, TimerWindow } from "./types";

/**
 * The part of a running window that a countdown is about: a timer with a portal lets players in only while
 * that is open. Once this part has ended the portal is closed, though the window still runs for those inside.
 */
export function entryOf({ portal }: Pick<Timer, "portal">, window: TimerWindow): TimerWindow {
  if (!portal) return window;
  return { start: window.start, end: Math.min(window.end, window.start + portal * MINUTE) };
}

export const PORTAL_CLOSED = "portal closed";
