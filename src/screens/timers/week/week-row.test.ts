/*
 * Checks how `weekRow` words a week, with Berlin as the zone of the table. Rules become timers
 * through `customAsTimer`, and `week` flattens the answer into one string, so a table of cases can
 * compare sentences and day cells alike. The last test reads a shipped timer directly, since the
 * flattened string drops the titles.
 */
import { expect, test } from "vitest";
import { customAsTimer } from "../../../../shared/timers/custom-timers";
import { TIMERS } from "../../../../shared/timers/shipped";
import type { Timer, TimerRule } from "../../../../shared/timers/types";
import { weekRow } from "./week-row";

/** A Tuesday; the clocks of Berlin go back on the Sunday. */
const now = Date.parse("2026-10-20T18:00:00Z");
const BERLIN = "Europe/Berlin";

/**
 * Days are joined by " | " from Monday on, so an empty day leaves a gap between bars. `zone` is
 * the timer's own, while the week stays Berlin's.
 */
function week(rule: TimerRule, zone = BERLIN) {
  const timer = customAsTimer({ id: "any", name: "Any", rule, minutes: 0 });
  const row = weekRow(timer, zone, now, BERLIN, false).week;
  return typeof row === "string"
    ? row
    : row.map(({ times, more }) => times.join(" ") + (more > 0 ? ` +${more}` : "")).join(" | ");
}

const everyHour = Array.from({ length: 24 }, (_, hour) => `${String(hour).padStart(2, "0")}:15`);
/**
 * Friday 22:00 in Berlin. Monday to Thursday have no windows, so the sentence must come from a
 * look at the whole week, not at Monday alone.
 */
const from = "2026-10-23T20:00:00Z";

// In the last case 07:00 in Seoul is midnight in Berlin until the clocks go back. Sunday has its
// midnight before the change, and the later times fall an hour earlier. That brings 23:00 into the
// same day and makes five times.
test.each<[string, TimerRule, string, string?]>([
  ["hourly", { type: "hourly", clock: "server", minute: 5 }, "Every hour at :05"],
  [
    "every minute, from Friday night on",
    { type: "interval", clock: "utc", everyMinutes: 1, from },
    "Every 1 min",
  ],
  [
    "every second day",
    { type: "interval", clock: "utc", everyMinutes: 2880, from: "2026-10-20T10:00:00Z" },
    " | 12:00 |  | 12:00 |  | 12:00 | ",
  ],
  [
    "the same four times a day",
    { type: "daily", clock: "server", at: ["02:00", "08:00", "14:00", "20:00"] },
    "Every day · 02:00, 08:00, 14:00, 20:00",
  ],
  [
    "more than a cell holds",
    { type: "daily", clock: "server", at: everyHour },
    `Every day · ${everyHour.slice(0, 8).join(", ")} and 16 more`,
  ],
  [
    "two days a week",
    { type: "weekly", clock: "server", days: [4, 0], at: ["21:00"] },
    " |  |  | 21:00 |  |  | 21:00",
  ],
  [
    "by a clock that does not change",
    { type: "daily", clock: "reset", at: ["01:00", "07:00", "13:00", "19:00"] },
    `${Array(6).fill("00:00 06:00 12:00 18:00").join(" | ")} | 00:00 05:00 11:00 17:00 23:00`,
    "Asia/Seoul",
  ],
])("a week in words: %s", (_, rule, words, zone) => {
  expect(week(rule, zone)).toBe(words);
});

test("a day's title tells when its windows end", () => {
  const maintenance = TIMERS.find(({ id }) => id === "weekly-maintenance") as Timer;
  const { week } = weekRow(maintenance, "UTC", now, BERLIN, false);
  // Index 2 is Wednesday. The title has both ends because the window ends after it starts.
  expect(week[2]).toEqual({ times: ["08:30"], more: 0, title: "08:30–12:00" });
});
