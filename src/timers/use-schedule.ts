import { useEffect, useState } from "react";
import type { TimerSettings, TimersView } from "../../shared/timers/types";
import { bridge } from "../bridge";

export type Schedule = Pick<TimersView, "file" | "settings">;

/** The schedule with the player's settings as they change; null until it has been read. */
export function useSchedule(): Schedule | null {
  const [schedule, setSchedule] = useState<Schedule | null>(null);
  useEffect(() => {
    let pushed: TimerSettings | null = null;
    const stop = bridge.onTimerSettings(settings => {
      pushed = settings;
      setSchedule(kept => kept && { ...kept, settings });
    });
    void bridge.getTimers().then(({ file, settings }) => {
      // A push that came first is newer than the answer.
      setSchedule({ file, settings: pushed ?? settings });
    });
    return stop;
  }, []);
  return schedule;
}
