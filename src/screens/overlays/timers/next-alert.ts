import {
  activeAlertRule,
  inQuietHours,
  momentsOf,
  type WindowMoment,
} from "../../../../shared/timers/alerts";
import { allTimers } from "../../../../shared/timers/custom-timers";
import { windowsBetween, zoneFor } from "../../../../shared/timers/schedule";
import type { Timer, TimerFile, TimerSettings } from "../../../../shared/timers/types";
import { HOUR, MINUTE } from "../../../../shared/units";
import { durationWords } from "../../../../shared/words/spans";

export interface NextAlert {
  /** The timer's name. */
  readonly name: string;
  readonly at: number;
}

/** How far ahead the list tells of an alert. */
const NEXT_ALERT_SPAN_MS = HOUR;

/** The first alert of the coming hour. */
export function nextAlertOf(
  file: TimerFile,
  settings: TimerSettings,
  now: number,
): NextAlert | null {
  const isHeard = (at: number) => !inQuietHours(new Date(at).getHours(), settings.quiet);
  const alerts = allTimers(file, settings.custom).flatMap(timer => {
    const zone = zoneFor(timer.rule.clock, file, settings.region);
    return alertMoments(timer, settings).flatMap(({ before }) => {
      const from = now + before;
      const at = windowsBetween(timer, zone, from + 1, from + NEXT_ALERT_SPAN_MS)
        .map(({ start }) => start - before)
        .find(isHeard);
      return at === undefined ? [] : { name: timer.name, at };
    });
  });
  return alerts.sort((a, b) => a.at - b.at)[0] ?? null;
}

/** Whether a timer alerts the player. */
export function rowBell(timer: Timer, settings: TimerSettings): boolean {
  return alertMoments(timer, settings).length > 0;
}

/** in 5 min */
export function inDuration(milliseconds: number): string {
  return `in ${durationWords(Math.max(1, Math.ceil(milliseconds / MINUTE)))}`;
}

/** The last seconds' countdown is no alert of its own. */
function alertMoments(timer: Timer, settings: TimerSettings): WindowMoment[] {
  const rule = settings.master ? activeAlertRule(timer, settings) : null;
  if (!rule) return [];
  return momentsOf(timer, rule, settings).filter(({ moment }) => moment !== "countdown");
}
