import { windowsOfWeek } from "../../../../shared/timers/schedule";
import { hourlyWords } from "../../../../shared/timers/schedule-words";
import type { Timer, TimerWindow } from "../../../../shared/timers/types";
import { durationWords } from "../../../../shared/words/spans";
import { timeWords } from "../../../../shared/words/times";

/** The most times that a day's cell names. */
const MOST_TIMES = 8;
/** A timer that comes more often than this is told in one sentence, if it can be. */
const FEW = 3;

export interface WeekDay {
  readonly times: readonly string[];
  /** How many times there are beyond those. */
  readonly more: number;
  /** The same windows with their ends. */
  readonly title: string;
}

export interface WeekRow {
  readonly timer: Timer;
  /** The whole week in words, or a cell for each day from Monday on. */
  readonly week: string | readonly WeekDay[];
}

export function weekRow(
  timer: Timer,
  zone: string,
  now: number,
  weekZone: string,
  clock12: boolean,
): WeekRow {
  const { rule } = timer;
  if (rule.type === "hourly") return { timer, week: hourlyWords(rule, now, weekZone) };
  const days = windowsOfWeek(timer, zone, now, weekZone);
  // Before any time is written: there may be one for each minute of the week.
  if (rule.type === "interval" && days.some(day => day.length > FEW)) {
    return { timer, week: `Every ${durationWords(rule.everyMinutes)}` };
  }
  const words = (instant: number) => timeWords(instant, clock12, weekZone);
  const timesOf = (day: readonly TimerWindow[]) => day.map(({ start }) => words(start));
  const [monday = [], ...others] = days.map(timesOf);
  if (monday.length > FEW && others.every(day => day.join() === monday.join())) {
    const more = monday.length - MOST_TIMES;
    const times = monday.slice(0, MOST_TIMES).join(", ");
    return { timer, week: `Every day · ${times}${more > 0 ? ` and ${more} more` : ""}` };
  }
  const week = days.map(day => ({
    times: timesOf(day.slice(0, MOST_TIMES)),
    more: Math.max(0, day.length - MOST_TIMES),
    title: day
      .slice(0, MOST_TIMES)
      .map(({ start, end }) => (end > start ? `${words(start)}–${words(end)}` : words(start)))
      .join(", "),
  }));
  return { timer, week };
}
