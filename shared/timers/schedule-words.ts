import { HOUR, MINUTE } from "../units";
import { dateWords, MONTHS, WEEKDAY_NAMES, WEEKDAYS } from "../words/dates";
import { joinWords } from "../words/join-words";
import { twoDigits } from "../words/numbers";
import { durationWords, spanWords } from "../words/spans";
import { minuteWords, timeWords } from "../words/times";
import type { OnceProgress } from "./progress";
import { minuteOfDay } from "./schedule";
import { zoneWords } from "./time-words";
import type { HourlyRule, OnceRule, Timer } from "./types";
import { localZone, wallOf } from "./zones";

/** When a timer runs: "Thu, Sat · 21:00 · Berlin time", by the clock that the player chose. */
export function ruleWords(timer: Timer, zoneLabel: string, clock12: boolean): string {
  const { rule } = timer;
  const zone = timer.global === false ? "Korean server time" : zoneLabel;
  switch (rule.type) {
    case "hourly":
      return hourlyWords(rule, Date.now(), localZone);
    case "interval":
      return `Every ${durationWords(rule.everyMinutes)}`;
    case "once":
      return datesWords(rule, clock12);
    case "daily": {
      const minutes = rule.at.map(minuteOfDay);
      const every = minutes.length > 3 ? everyWords(minutes, clock12) : null;
      return `Daily · ${every ?? timesWords(minutes, clock12)} · ${zone}`;
    }
    case "weekly": {
      const days = rule.days.map(day => WEEKDAYS[day]).join(", ");
      return `${days} · ${timesWords(rule.at.map(minuteOfDay), clock12)} · ${zone}`;
    }
  }
}

/** "Wednesday, 16:00 Seoul time": the starts of a timer within a sentence. */
export function startWords({ rule }: Timer, zone: string, clock12: boolean): string {
  if (!("at" in rule)) return "";
  const days = rule.type === "weekly" ? rule.days.map(day => WEEKDAY_NAMES[day] ?? "") : [];
  const times = rule.at.map(time => minuteWords(minuteOfDay(time), clock12));
  const time = `${joinWords(times)} ${zoneWords(zone)}`;
  return days.length === 0 ? time : `${joinWords(days)}, ${time}`;
}

/** "Every hour at :30" as a zone's clock shows it: some are half an hour off. */
export function hourlyWords({ minute }: HourlyRule, now: number, zone: string): string {
  const start = Math.floor(now / HOUR) * HOUR + minute * MINUTE;
  return `Every hour at :${twoDigits(wallOf(start, zone).minute)}`;
}

/** "every 3 h from 02:00" for times that are evenly spread over the day, else null. */
function everyWords(times: readonly number[], clock12: boolean): string | null {
  const step = 1440 / times.length;
  const minutes = [...times].sort((a, b) => a - b);
  const first = minutes[0] ?? 0;
  const even = minutes.every((minute, index) => minute === first + index * step);
  if (!even || !Number.isInteger(step)) return null;
  return `every ${durationWords(step)} from ${timesWords(times.slice(0, 1), clock12)}`;
}

/** Minutes of the day: "10:30, 22:30". */
export function timesWords(minutes: readonly number[], clock12: boolean): string {
  return minutes.map(minute => minuteWords(minute, clock12)).join(", ");
}

/** 4 Nov, 07:30 */
function dateTimeWords(instant: number, clock12: boolean): string {
  const date = new Date(instant);
  return `${date.getDate()} ${MONTHS[date.getMonth()]}, ${timeWords(instant, clock12)}`;
}

/** A dated timer's countdown and the line about its days. */
export function onceWords(progress: OnceProgress): readonly [countdown: string, days: string] {
  const { days, day, started, ended, endsIn, startsIn } = progress;
  if (ended) return ["Ended", ""];
  if (started) return [`Ends in ${spanWords(endsIn)}`, `Day ${day} of ${days}`];
  return [`Starts in ${spanWords(startsIn)}`, `${days} days`];
}

function datesWords({ start, end }: OnceRule, clock12: boolean): string {
  const [from, to] = [Date.parse(start), Date.parse(end ?? "")];
  if (Number.isNaN(from)) return "Once";
  return Number.isNaN(to)
    ? `Once · ${dateTimeWords(from, clock12)}`
    : `${dateWords(from)} to ${dateWords(to)}`;
}
