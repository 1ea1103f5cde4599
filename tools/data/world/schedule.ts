import { CHECKLIST } from "../checklist";
import { SCHEDULE } from "../timers";

/** The timers and the checklist's tasks are no part of the world, which only names them. */
const TIMERS: ReadonlySet<string> = new Set(SCHEDULE.timers.map(({ id }) => id));
const TASKS: ReadonlySet<string> = new Set(CHECKLIST.tasks.map(({ id }) => id));

export function timerId(id: string): string {
  if (!TIMERS.has(id)) throw new Error(`No timer "${id}"`);
  return id;
}

export function taskId(id: string): string {
  if (!TASKS.has(id)) throw new Error(`No task "${id}"`);
  return id;
}
