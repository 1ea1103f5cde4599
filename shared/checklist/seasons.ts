import { onceWindow } from "../timers/schedule";
import type { TimerFile } from "../timers/types";
import type { ChecklistTask } from "./types";

/** Whether a task belongs to a pass or season that doesn't run: nothing can be done for it. */
export function isOutOfSeason(
  { timer }: Pick<ChecklistTask, "timer">,
  { timers }: TimerFile,
  now: number,
): boolean {
  const season = timer && timers.find(({ id, kind }) => id === timer && kind === "season");
  const window = season && onceWindow(season);
  if (!window) return false;
  const { start, end } = window;
  // Without an end it runs on.
  return now < start || (end > start && now >= end);
}
