import { RESETS } from "../../../../shared/checklist/resets";
import type { ChecklistRow } from "../../../../shared/checklist/rows";

/** The publisher gives their limits another hour, without a time zone. */
const MIDNIGHT_SHOPS = ["mileage-battle-enhance-scroll", "mileage-soul-codex"];

/** When a row's tick clears, and who says so. */
export function clearsWords({ resetsAt, task }: Pick<ChecklistRow, "resetsAt" | "task">): string {
  const { clears, source } = RESETS[resetsAt];
  if (!task) return clears;
  if (MIDNIGHT_SHOPS.includes(task.id)) {
    return "Here at the daily reset (16:00 Seoul time, 07:00 UTC); NC gives 12:00 a.m. for this shop without a time zone";
  }
  return task.group === "shop" && resetsAt === "daily"
    ? `${clears}, NC's hour for daily shop limits`
    : `${clears}, ${source}`;
}
