import { activeAlertRule, inQuietHours, momentsOf, type WindowMoment } from "./alerts";
import { allTimers } from "./custom-timers";
import { windowsBetween, zoneFor } from "./schedule";
import type { Timer, TimerFile, TimerSettings } from "./types";

export interface NextAlert {
  /** The timer's name. */
  readonly name: string;
  readonly at: number;
}

/** The first alert after `now` that falls due within so many milliseconds. */
export function nextAlertOf(
  file: TimerFile,
  settings: TimerSettings,
  now: number,
  span: number,
): NextAlert | null {
  const isHeard = (at: number) => !inQuietHours(new Date(at).getHours(), settings.quiet);
  const alerts = allTimers(file, settings.custom).flatMap(timer => {
    const zone = zoneFor(timer.rule, file, settings.region);
    return alertMoments(timer, settings).flatMap(({ before }) => {
      const from = now + before;
      const at = windowsBetween(timer, zone, from + 1, from + span)
        .map(({ start }) => start - before)
        .find(isHeard);
      return at === undefined ? [] : { name: timer.name, at };
    });
  });
  return alerts.sort((a, b) => a.at - b.at)[0] ?? null;
}

/** Whether a timer alerts the player. */
export function hasAlerts(timer: Timer, settings: TimerSettings): boolean {
  return alertMoments(timer, settings).length > 0;
}

/** The last seconds' countdown is no alert of its own. */
function alertMoments(timer: Timer, settings: TimerSettings): WindowMoment[] {
  const rule = settings.master ? activeAlertRule(timer, settings) : null;
  if (!rule) return [];
  return momentsOf(timer, rule, settings).filter(({ moment }) => moment !== "countdown");
}
