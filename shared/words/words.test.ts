import { expect, test, vi } from "vitest";
import { dateText, dayWords } from "./dates";
import {
  agoText,
  clockText,
  countdownWords,
  durationText,
  durationWords,
  periodWords,
  spanWords,
} from "./spans";
import { hourWords, timeWords } from "./times";

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const ago = (milliseconds: number) => agoText(1000, 1000 + milliseconds);
const period = (minutes: number) => periodWords(minutes * MINUTE);

test.each([
  [durationWords, 45, "45 min"],
  [durationWords, 180, "3 h"],
  [durationWords, 210, "3 h 30 min"],
  [period, 0.5, "1 min"],
  [period, 59.7, "1 h"],
  [period, 3000, "50 h"],
  [period, 4302, "3 d"],
  [period, 4500, "3 d 3 h"],
  [countdownWords, -5, "0:00"],
  [countdownWords, 245_000, "4:05"],
  [countdownWords, HOUR - 400, "1h 00m"],
  [countdownWords, 51 * HOUR, "2d 3h"],
  [spanWords, DAY - MINUTE, "23h 59m"],
  [spanWords, DAY, "1 day"],
  [spanWords, 11 * DAY + 1, "12 days"],
  [durationText, 59.4, "59s"],
  [durationText, 59.6, "1m 0s"],
  [durationText, 3599, "59m 59s"],
  [durationText, 7325, "2h 02m"],
  [clockText, -3, "0:00"],
  [clockText, 59.9, "0:59"],
  [clockText, 3725, "1:02:05"],
  [ago, 44_000, "just now"],
  [ago, 45_000, "1 min ago"],
  [ago, HOUR, "1 h ago"],
  [ago, 47 * HOUR, "1 d ago"],
])("%o of %d reads %s", (words, span, text) => {
  expect(words(span)).toBe(text);
});

test("dates and times of day", () => {
  expect(["2026-10-05T09:00:00Z", "soon"].map(dateText)).toEqual(["5 Oct 2026", "soon"]);
  const midnight = Date.parse("2026-10-14T22:00:00Z");
  expect(timeWords(midnight, false, "Europe/Berlin")).toBe("00:00");
  expect(timeWords(midnight, true, "Europe/Berlin")).toBe("12:00 AM");
  expect([0, 12, 23].map(hour => hourWords(hour, true))).toEqual([
    "12:00 AM",
    "12:00 PM",
    "11:00 PM",
  ]);
  expect(hourWords(7, false)).toBe("07:00");
});

test.each([
  ["a day of 23 hours follows", "2026-03-28T23:30", "2026-03-29"],
  ["today has 25 hours", "2026-10-25T00:15", "2026-10-26"],
])("tomorrow is the next date, though %s", (_, now, tomorrow) => {
  vi.stubEnv("TZ", "Europe/Berlin");
  const at = (time: string) => dayWords(Date.parse(`${tomorrow}T${time}`), Date.parse(now));
  expect([at("00:00"), at("23:59")]).toEqual(["Tomorrow", "Tomorrow"]);
  expect(dayWords(Date.parse(now) + 1, Date.parse(now))).toBe("Today");
  vi.unstubAllEnvs();
});

test.each([
  ["2026-10-16T12:00", "Fri"],
  ["2026-10-21T23:59", "Wed"],
  // Not tomorrow's weekday.
  ["2026-10-22T00:00", "22 Oct"],
])("on a Wednesday, %s is on %s", (at, words) => {
  expect(dayWords(Date.parse(at), Date.parse("2026-10-14T12:00"))).toBe(words);
});
