import { expect, test, vi } from "vitest";
import { DAY, HOUR, MINUTE } from "../units";
import { timeWords } from "../words/times";
import { customAsTimer } from "./custom-timers";
import { liveStage, onceProgress } from "./progress";
import { onceWords, ruleWords } from "./schedule-words";
import { serverTimeWords, timeWithServer, zoneCity } from "./time-words";
import type { TimerRule } from "./types";
import { localZone } from "./zones";

// Half an hour off from where every server is; the computer's own zone is read once.
vi.hoisted(() => vi.stubEnv("TZ", "Asia/Kolkata"));

const everyThreeHours = ["02:00", "05:00", "08:00", "11:00", "14:00", "17:00", "20:00", "23:00"];

test.each<[TimerRule, string]>([
  [{ type: "hourly", clock: "server", minute: 5 }, "Every hour at :35"],
  [
    { type: "interval", clock: "utc", everyMinutes: 90, from: "2026-10-01T00:00Z" },
    "Every 1 h 30 min",
  ],
  [{ type: "daily", clock: "server", at: ["16:00"] }, "Daily · 16:00 · Berlin time"],
  [
    { type: "daily", clock: "server", at: everyThreeHours },
    "Daily · every 3 h from 02:00 · Berlin time",
  ],
  [
    { type: "daily", clock: "server", at: everyThreeHours.slice(0, 4) },
    "Daily · 02:00, 05:00, 08:00, 11:00 · Berlin time",
  ],
  [
    { type: "weekly", clock: "server", days: [5, 0], at: ["21:00"] },
    "Fri, Sun · 21:00 · Berlin time",
  ],
  [
    { type: "once", clock: "utc", start: "2026-09-30T12:00", end: "2026-12-16T12:00" },
    "30 Sep 2026 to 16 Dec 2026",
  ],
  [{ type: "once", clock: "utc", start: "soon" }, "Once"],
])("rule in words: %j", (rule, words) => {
  const timer = customAsTimer({ id: "a-timer", name: "A timer", rule, minutes: 0 });
  expect(ruleWords(timer, "Berlin time", false)).toBe(words);
});

test.each<[readonly string[], string]>([
  [["00:30", "21:00"], "12:30 AM, 9:00 PM"],
  [everyThreeHours, "every 3 h from 2:00 AM"],
])("%j by a clock of twelve hours", (at, rule) => {
  const timer = customAsTimer({
    id: "a-timer",
    name: "A timer",
    rule: { type: "daily", clock: "server", at },
    minutes: 0,
  });
  expect(ruleWords(timer, "Berlin time", true)).toBe(`Daily · ${rule} · Berlin time`);
});

test.each([
  [60, 31 * MINUTE, "live"],
  [60, 30 * MINUTE, "closing"],
  [60, 9 * MINUTE, "ending"],
  [10, 2 * MINUTE, "closing"],
  [10, 2 * MINUTE - 600, "ending"],
  [0, 0, "ending"],
])("a window of %i minutes with %i ms left is %s", (minutes, left, stage) => {
  expect(liveStage(left, minutes * MINUTE)).toBe(stage);
});

test("a dated timer counts its days", () => {
  const start = Date.parse("2026-10-01T06:30:00Z");
  const rule = { type: "once", clock: "utc", start: "2026-10-01T06:30Z" } as const;
  const timer = customAsTimer({ id: "a-season", name: "A season", rule, minutes: 14 * 24 * 60 });
  const words = (at: number) => {
    const progress = onceProgress(timer, at);
    return progress && onceWords(progress);
  };
  expect(words(start - 2 * HOUR)).toEqual(["Starts in 2h 00m", "14 days"]);
  expect(words(start + 2 * DAY)).toEqual(["Ends in 12 days", "Day 3 of 14"]);
  expect(words(start + 14 * DAY)).toEqual(["Ended", ""]);
});

test("times of day with the server's beside", () => {
  const midnight = Date.parse("2026-10-14T22:00:00Z");
  expect(zoneCity("America/Sao_Paulo")).toBe("Sao Paulo");
  const away = localZone === "Asia/Tokyo" ? "Europe/Berlin" : "Asia/Tokyo";
  const server = `${timeWords(midnight, false, away)} ${zoneCity(away)}`;
  expect(timeWithServer(midnight, { clock12: false, server: away })).toBe(
    `${timeWords(midnight, false)} · ${server}`,
  );
  expect(serverTimeWords(midnight, { clock12: false, server: localZone })).toBeNull();
});
