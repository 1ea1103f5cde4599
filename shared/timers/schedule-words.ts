import { HOUR, MINUTE } from "../units";
import { dateWords, MONTHS, WEEKDAYS } from "../words/dates";
import { twoDigits } from "../words/numbers";
import { durationWords, spanWords } from "../words/spans";
import { hhmm } from "../words/times";
import type { OnceProgress } from "./progress";
import { minuteOfDay } from "./schedule";
import type { HourlyRule, OnceRule, Timer } from "./types";
import { localZone, wallOf } from "./zones";

/** When a timer runs: "Thu, Sat · 21:00 · Berlin time". */
export function ruleWords(timer: Timer, zoneLabel: string): string {
  const { rule } = timer;
  const zone = timer.global === false ? "Korean server time" : zoneLabel;
  switch (rule.type) {
    case "hourly":
      return hourlyWords(rule, Date.now(), localZone);
    case "interval":
      return `Every ${durationWords(rule.everyMinutes)}`;
    case "once":
      return datesWords(rule);
    case "daily": {
      const every = rule.at.length > 3 ? everyWords(rule.at) : null;
      return `Daily · ${every ?? rule.at.join(", ")} · ${zone}`;
    }
    case "weekly":
      return `${rule.days.map(day => WEEKDAYS[day]).join(", ")} · ${rule.at.join(", ")} · ${zone}`;
  }
}

/** "Every hour at :30" as a zone's clock shows it: some are half an hour off. */
export function hourlyWords({ minute }: HourlyRule, now: number, zone: string): string {
  const start = Math.floor(now / HOUR) * HOUR + minute * MINUTE;
  return `Every hour at :${twoDigits(wallOf(start, zone).minute)}`;
}

/** "every 3 h from 02:00" for times that are evenly spread over the day, else null. */
function everyWords(times: readonly string[]): string | null {
  const step = 1440 / times.length;
  const minutes = times.map(minuteOfDay).sort((a, b) => a - b);
  const first = minutes[0] ?? 0;
  const even = minutes.every((minute, index) => minute === first + index * step);
  return even && Number.isInteger(step) ? `every ${durationWords(step)} from ${times[0]}` : null;
}

/** 4 Nov, 07:30 */
function dateTimeWords(instant: number): string {
  const date = new Date(instant);
  return `${date.getDate()} ${MONTHS[date.getMonth()]}, ${hhmm(instant)}`;
}

/** A dated timer's countdown and the line about its days. */
export function onceWords(progress: OnceProgress): readonly [countdown: string, days: string] {
  const { days, day, started, ended, endsIn, startsIn } = progress;
  if (ended) return ["Ended", ""];
  if (started) return [`Ends in ${spanWords(endsIn)}`, `Day ${day} of ${days}`];
  return [`Starts in ${spanWords(startsIn)}`, `${days} days`];
}

function datesWords({ start, end }: OnceRule): string {
  const [from, to] = [Date.parse(start), Date.parse(end ?? "")];
  if (Number.isNaN(from)) return "Once";
  return Number.isNaN(to)
    ? `Once · ${dateTimeWords(from)}`
    : `${dateWords(from)} to ${dateWords(to)}`;
}
