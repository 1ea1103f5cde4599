import { useState } from "react";
import { stateWithInterval } from "../../shared/timers/schedule";
import type { Timer, TimerState } from "../../shared/timers/types";

const SLOT_MS = 15_000;

export type TimerStates = ReadonlyMap<string, TimerState>;

/**
 * Where each timer stands, by its id: worked out every 15 seconds, and at once when a window
 * starts or ends. In between, the same states serve every redraw. `timers` and `zoneOf` stay the
 * same objects until they change.
 */
export function useTimerStates(
  timers: readonly Timer[],
  zoneOf: (timer: Timer) => string,
  now: number,
): TimerStates {
  const [kept, setKept] = useState(() => workOut(timers, zoneOf, now));
  const isCurrent =
    kept.timers === timers &&
    kept.zoneOf === zoneOf &&
    kept.slot === slotOf(now) &&
    now < kept.changesAt;
  if (isCurrent) return kept.states;
  const fresh = workOut(timers, zoneOf, now);
  setKept(fresh);
  return fresh.states;
}

function workOut(timers: readonly Timer[], zoneOf: (timer: Timer) => string, now: number) {
  const states = timers.map(timer => stateWithInterval(timer, zoneOf(timer), now));
  const changes = states.map(
    ({ running, next }) => running?.end ?? next[0]?.start ?? Number.POSITIVE_INFINITY,
  );
  return {
    timers,
    zoneOf,
    slot: slotOf(now),
    states: new Map(states.map(state => [state.id, state])),
    changesAt: Math.min(...changes),
  };
}

function slotOf(now: number): number {
  return Math.floor(now / SLOT_MS);
}
