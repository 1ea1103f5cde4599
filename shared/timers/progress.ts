import { DAY, MINUTE } from "../units";
import { onceWindow } from "./schedule";
import type { Timer, TimerWindow } from "./types";

export type LiveStage = "live" | "closing" | "ending";

/** Below this every running window counts as ending. */
const ENDING_MS = 2 * MINUTE;

/** How far a running window has come, from the milliseconds left and its whole length. */
export function liveStage(left: number, length: number): LiveStage {
  const shown = Math.max(0, Math.round(left / 1000) * 1000);
  // In whole numbers: 15 % or less.
  if (length <= 0 || shown < ENDING_MS || shown * 20 <= length * 3) return "ending";
  return shown * 2 <= length ? "closing" : "live";
}

/** The share of a window that has passed, 0 to 1. */
export function progressFraction(start: number, end: number, now: number): number {
  return end <= start ? 1 : Math.min(1, Math.max(0, (now - start) / (end - start)));
}

export interface OnceProgress extends TimerWindow {
  /** The window's length in days, and the day it is in; the first is 1. */
  readonly days: number;
  readonly day: number;
  readonly started: boolean;
  readonly ended: boolean;
  readonly endsIn: number;
  readonly startsIn: number;
}

/** Where a dated timer stands; null for timers without a date. */
export function onceProgress(timer: Timer, now: number): OnceProgress | null {
  const window = onceWindow(timer);
  if (!window) return null;
  const { start, end } = window;
  const days = Math.max(1, Math.ceil((end - start) / DAY));
  return {
    start,
    end,
    days,
    day: Math.min(days, Math.max(1, Math.floor((now - start) / DAY) + 1)),
    started: now >= start,
    ended: now >= end,
    endsIn: Math.max(0, end - now),
    startsIn: Math.max(0, start - now),
  };
}

/** From then on it has no card on the Timers tab, nor has one without a date. */
export function isSeasonOver(timer: Timer, now: number): boolean {
  return onceProgress(timer, now)?.ended ?? true;
}
