import { useCallback } from "react";
import type { Timer } from "../../shared/timers/types";
import { type OpenState, openState } from "./open-state";
import { useWorkedOut } from "./use-worked-out";

export type TimerStates = ReadonlyMap<string, OpenState>;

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
      const states = timers.map(timer => openState(timer, zoneOf(timer), at));
      const changes = states.map(
        ({ open, running, next }) =>
          (open ?? running)?.end ?? next[0]?.start ?? Number.POSITIVE_INFINITY,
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
