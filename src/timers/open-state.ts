import { isPlayed } from "../../shared/timers/maintenance";
import { entryOf } from "../../shared/timers/portal";
import { stateWithInterval } from "../../shared/timers/schedule";
import type { Timer, TimerState, TimerWindow } from "../../shared/timers/types";

/** A timer's state for whoever wants to take part. */
export interface OpenState extends TimerState {
  /** The running window while players get in: a portal closes long before it ends. */
  readonly open: TimerWindow | null;
}

export function openState(timer: Timer, zone: string, now: number, count?: number): OpenState {
  const state = stateWithInterval(timer, zone, now, count);
  const entry = state.running && entryOf(timer, state.running);
  return { ...state, open: entry && now < entry.end ? entry : null };
}

/** What is said of a timer while it is open: `live`, but in doubt while the servers are usually down. */
export function liveWords(timer: Timer, isDown: boolean, live = "Live"): string {
  return isDown && isPlayed(timer) ? "If the servers are up" : live;
}

/** Its window runs on, for those inside alone. */
export function isPortalClosed({ running, open }: Pick<OpenState, "running" | "open">): boolean {
  return running !== null && open === null;
}
