import { expect, test } from "vitest";
import { customRuleFrom } from "./custom-timers";

const at = ["18:00", "09:00", "18:00"];
const times = ["09:00", "18:00"];
const from = "2026-10-21T12:00Z";

test.each([
  [
    { type: "weekly", days: [5, 0, 5], at },
    { type: "weekly", clock: "server", days: [0, 5], at: times },
  ],
  [
    { type: "weekly", days: [], at },
    { type: "daily", clock: "server", at: times },
  ],
  [
    { type: "weekly", days: [6, 5, 4, 3, 2, 1, 0], at },
    { type: "daily", clock: "server", at: times },
  ],
  [
    { type: "interval", clock: "utc", everyMinutes: 10_080, from },
    { type: "interval", clock: "utc", everyMinutes: 10_080, from: "2026-10-21T12:00:00.000Z" },
  ],
  [
    { type: "once", start: from, end: from },
    {
      type: "once",
      clock: "utc",
      start: "2026-10-21T12:00:00.000Z",
      end: "2026-10-21T12:00:00.000Z",
    },
  ],
])("own timers may run on %j", (sent, rule) => {
  // As text: equal rules are found by it.
  expect(JSON.stringify(customRuleFrom(sent))).toBe(JSON.stringify(rule));
});

test.each([
  { type: "hourly", minute: 0 },
  { type: "daily", clock: "reset", at },
  { type: "daily", at: [] },
  { type: "daily", at: Array(25).fill("18:00") },
  { type: "daily", at: ["24:00"] },
  { type: "daily", at: ["9:00"] },
  { type: "weekly", days: [7], at },
  { type: "interval", everyMinutes: 0, from },
  { type: "interval", everyMinutes: 60, from: "soon" },
  { type: "once", start: from, end: "2026-10-21T11:59Z" },
  // Later years would be written with six digits, which no page can show.
  { type: "once", start: "+010000-01-01T00:00:00Z" },
  null,
])("but not on %j", sent => {
  expect(customRuleFrom(sent)).toBeNull();
});
