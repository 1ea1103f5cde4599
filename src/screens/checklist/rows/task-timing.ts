import type { ChecklistTask } from "../../../../shared/checklist/types";
import { activeAlertRule } from "../../../../shared/timers/alerts";
import { type LiveStage, liveStage, onceProgress } from "../../../../shared/timers/progress";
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
  { timers, timerStates, timerSettings, isDown }: RowKit,
): TaskTiming | null {
  const timer = timers.get(task?.timer ?? "");
  if (!isWatched(timer)) return null;
  const alerts = timerSettings.master && activeAlertRule(timer, timerSettings) !== null;
  if (timer.kind === "season") {
    const progress = onceProgress(timer, now);
    const words = progress && seasonWords(progress);
    return words === null ? null : { timer, words, stage: null, alerts };
  }
  const state = timerStates.get(timer.id);
  // Nothing is live while the servers are down.
  const running = isDown ? null : state?.running;
  if (running && running.end > running.start && running.end > now) {
    const left = running.end - now;
    const stage = liveStage(left, running.end - running.start);
    return { timer, words: `Live · ${countdownWords(left)}`, stage, alerts };
  }
  const next = state?.next.find(({ start }) => start > now);
  if (!next) return null;
  return { timer, words: `in ${countdownWords(next.start - now)}`, stage: null, alerts };
}
