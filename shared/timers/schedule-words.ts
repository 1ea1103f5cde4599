import { MONTHS } from "../month-names";
import type { OnceProgress } from "./progress";
import { minuteOfDay } from "./schedule";
import type { OnceRule, Timer } from "./types";
import { DAY } from "./units";

export const WEEKDAYS = ["Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"] as const;

/** 45 min, 3 h, 3 h 30 min */
export function durationWords(minutes: number): string {
  const hours = Math.floor(minutes / 60);
  const left = minutes % 60;
  if (hours === 0) return `${minutes} min`;
  return left === 0 ? `${hours} h` : `${hours} h ${left} min`;
}

/** When a timer runs: "Thu, Sat · 21:00 · Berlin time". */
export function ruleWords(timer: Timer, zoneLabel: string): string {
  const { rule } = timer;
  const zone = timer.global === false ? "Korean server time" : zoneLabel;
  switch (rule.type) {
    case "hourly":
      return `Every hour at :${twoDigits(rule.minute)}`;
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

/** "every 3 h from 02:00" for times that are evenly spread over the day, else null. */
function everyWords(times: readonly string[]): string | null {
  const step = 1440 / times.length;
  const minutes = times.map(minuteOfDay).sort((a, b) => a - b);
  const first = minutes[0] ?? 0;
  const even = minutes.every((minute, index) => minute === first + index * step);
  return even && Number.isInteger(step) ? `every ${durationWords(step)} from ${times[0]}` : null;
}

/** 4 Nov 2026, by the computer's own clock. */
export function dateWords(instant: number): string {
  const date = new Date(instant);
  return `${date.getDate()} ${MONTHS[date.getMonth()]} ${date.getFullYear()}`;
}

/** 4 Nov, 07:30 */
function dateTimeWords(instant: number): string {
  const date = new Date(instant);
  return `${date.getDate()} ${MONTHS[date.getMonth()]}, ${hhmm(instant)}`;
}

/** 07:30 */
export function hhmm(instant: number): string {
  const date = new Date(instant);
  return `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
}

/** 4:05, 5h 07m, 2d 3h */
export function countdownWords(milliseconds: number): string {
  const seconds = Math.max(0, Math.round(milliseconds / 1000));
  const minutes = Math.floor(seconds / 60);
  const hours = Math.floor(minutes / 60);
  if (hours === 0) return `${minutes}:${twoDigits(seconds % 60)}`;
  if (hours < 24) return `${hours}h ${twoDigits(minutes % 60)}m`;
  return `${Math.floor(hours / 24)}d ${hours % 24}h`;
}

/** A countdown on its last day, before that whole days: "12 days". */
export function spanWords(milliseconds: number): string {
  return milliseconds < DAY
    ? countdownWords(milliseconds)
    : `${Math.ceil(milliseconds / DAY)} days`;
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

function twoDigits(value: number): string {
  return String(value).padStart(2, "0");
}
