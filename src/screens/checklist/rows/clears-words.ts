import type { ChecklistRow } from "../../../../shared/checklist/rows";

const DAILY_RESET_WORDS = "16:00 Seoul time, 07:00 UTC";
const WEEKLY_RESET_WORDS = "At the weekly reset: Wednesday, 16:00 Seoul time";

/** The publisher gives their limits another hour, without a time zone. */
const MIDNIGHT_SHOPS = ["mileage-battle-enhance-scroll", "mileage-soul-codex"];

/** When a row's tick clears, and who says so. */
export function clearsWords({ resetsAt, task }: Pick<ChecklistRow, "resetsAt" | "task">): string {
  if (resetsAt === "attendance") return "At 11 PM Pacific time, as NC posted it";
  if (resetsAt === "weekly") {
    return task ? `${WEEKLY_RESET_WORDS}, as the community reports it` : WEEKLY_RESET_WORDS;
  }
  if (MIDNIGHT_SHOPS.includes(task?.id ?? "")) {
    return `Here at the daily reset (${DAILY_RESET_WORDS}); NC gives 12:00 a.m. for this shop without a time zone`;
  }
  const words = `At the daily reset: ${DAILY_RESET_WORDS}`;
  if (!task) return words;
  return task.group === "shop"
    ? `${words}, NC's hour for daily shop limits`
    : `${words}, as the community reports it`;
}
