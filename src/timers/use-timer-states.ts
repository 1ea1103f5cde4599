import { useCallback } from "react";
import { stateWithInterval } from "../../shared/timers/schedule";
import type { Timer, TimerState } from "../../shared/timers/types";
import { useWorkedOut } from "./use-worked-out";

export type TimerStates = ReadonlyMap<string, TimerState>;

/**
 * Where each timer stands, by its id; the same map until one of them may have changed. `timers` and
 * `zoneOf` stay the same objects until they change.
 */
export function useTimerStates(
  timers: readonly Timer[],
  zoneOf: (timer: Timer) => string,
  now: number,
): TimerStates {
  const workOut = useCallback(
    (at: number) => {
      const states = timers.map(timer => stateWithInterval(timer, zoneOf(timer), at));
      const changes = states.map(
        ({ running, next }) => running?.end ?? next[0]?.start ?? Number.POSITIVE_INFINITY,
      );
      return {
        states: new Map(states.map(state => [state.id, state])),
        changesAt: Math.min(...changes),
      };
    },
    [timers, zoneOf],
  );
  return useWorkedOut(workOut, now).states;
}
