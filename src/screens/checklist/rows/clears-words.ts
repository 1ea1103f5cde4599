import { RESETS, type ResetKind } from "../../../../shared/checklist/resets";
import type { ChecklistRow } from "../../../../shared/checklist/rows";

/** The publisher gives their limits another hour, without a time zone. */
const MIDNIGHT_SHOPS = ["mileage-battle-enhance-scroll", "mileage-soul-codex"];

/** When a row's tick clears, and who says so. `times` says of each turnover when it comes. */
export function clearsWords(
  { resetsAt, task }: Pick<ChecklistRow, "resetsAt" | "task">,
  times: Readonly<Record<ResetKind, string>>,
): string {
  const { clears, source } = RESETS[resetsAt];
  const words = clears(times[resetsAt]);
  if (!task) return words;
  if (MIDNIGHT_SHOPS.includes(task.id)) {
    return `Here at the daily reset (${times.daily}); NC gives 12:00 a.m. for this shop without a time zone`;
  }
  return task.group === "shop" && resetsAt === "daily"
    ? `${words}, NC's hour for daily shop limits`
    : `${words}, ${source}`;
}
