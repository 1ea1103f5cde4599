import { CHECKLIST_TASKS } from "../../../shared/checklist/shipped";
import { isSeasonOver } from "../../../shared/timers/progress";
import { TIMERS } from "../../../shared/timers/shipped";

const TASK_NAMES = new Map(CHECKLIST_TASKS.tasks.map(({ id, name }) => [id, name]));
const TIMER_NAMES = new Map(TIMERS.map(({ id, name }) => [id, name]));

/** What the checklist calls a task. */
export function taskName(id: string): string {
  return TASK_NAMES.get(id) ?? id;
}

/** What Timers & Alerts calls a timer. */
export function timerName(id: string): string {
  return TIMER_NAMES.get(id) ?? id;
}

/** Whether a season's card is still there for a link to lead to. */
export function hasSeasonCard(id: string, now: number): boolean {
  return TIMERS.some(timer => timer.id === id && !isSeasonOver(timer, now));
}
