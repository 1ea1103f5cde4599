import type { ChecklistTask } from "../../../../shared/checklist/types";
import { activeAlertRule } from "../../../../shared/timers/alerts";
import { type LiveStage, liveStage, onceProgress } from "../../../../shared/timers/progress";
import { windowsBetween, zoneFor } from "../../../../shared/timers/schedule";
import type { Timer } from "../../../../shared/timers/types";
import { countdownWords } from "../../../../shared/words/spans";
import type { RowKit } from "./row-kit";
import { seasonWords } from "./row-words";

export interface TaskTiming {
  readonly timer: Timer;
  readonly words: string;
  /** While the window runs. */
  readonly stage: LiveStage | null;
  readonly alerts: boolean;
}

/** Whether a task counts down to a timer; resets have a bar of their own. */
export function isWatched(timer: Timer | undefined): timer is Timer {
  return timer !== undefined && timer.kind !== "reset" && timer.global !== false;
}

/** Where the timer stands that a task leans on; null when there is nothing to count down to. */
export function taskTiming(
  task: ChecklistTask | null,
  now: number,
  { timers, timerStates, timerSettings, file, isDown }: RowKit,
): TaskTiming | null {
  const timer = timers.get(task?.timer ?? "");
  if (!isWatched(timer)) return null;
  const zone = zoneFor(timer.rule.clock, file, timerSettings.region);
  const alertsAt = (start: number) =>
    timerSettings.master &&
    activeAlertRule(timer, timerSettings) !== null &&
    // Alerts follow the region of the Timers tab, and the character may play in another.
    windowsBetween(timer, zone, start, start).length > 0;
  if (timer.kind === "season") {
    const progress = onceProgress(timer, now);
    const words = progress && seasonWords(progress);
    return words === null ? null : { timer, words, stage: null, alerts: false };
  }
  const state = timerStates.get(timer.id);
  // Nothing is live while the servers are down.
  const running = isDown ? null : state?.running;
  if (running && running.end > running.start && running.end > now) {
    const left = running.end - now;
    const stage = liveStage(left, running.end - running.start);
    return {
      timer,
      words: `Live · ${countdownWords(left)}`,
      stage,
      alerts: alertsAt(running.start),
    };
  }
  const next = state?.next.find(({ start }) => start > now);
  if (!next) return null;
  const words = `in ${countdownWords(next.start - now)}`;
  return { timer, words, stage: null, alerts: alertsAt(next.start) };
}
