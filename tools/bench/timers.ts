import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { dueAlerts } from "../../shared/timers/alerts";
import { allTimers, MAX_CUSTOM, WEEK_MINUTES } from "../../shared/timers/custom-timers";
import { stateWithInterval, zoneFor } from "../../shared/timers/schedule";
import { applyTimerPatch, defaultTimerSettings } from "../../shared/timers/settings";
import type { TimerFile } from "../../shared/timers/types";
import { type Measured, median, timesOf } from "../measure";

/** The shipped schedule with as many own timers, times and alerts as a player may have. */
export async function benchTimers(): Promise<Measured[]> {
  const path = join(import.meta.dirname, "../../data/timers.json");
  const file: TimerFile = JSON.parse(await readFile(path, "utf8"));
  const own = Array.from({ length: MAX_CUSTOM }, (_, index) => ({
    id: `custom-${String(index).padStart(8, "0")}`,
    name: `Timer ${index}`,
    rule: { type: "daily", at: Array.from({ length: 24 }, (_, hour) => hhmm(hour, index)) },
    minutes: WEEK_MINUTES,
  }));
  const rule = { on: true, leads: [1, 60, 120, 300, 600, 900, 1200, 1440] };
  const settings = applyTimerPatch(
    defaultTimerSettings(),
    {
      custom: own,
      alerts: Object.fromEntries(own.map(timer => [timer.id, rule])),
      countdown10: true,
      portalClose: true,
    },
    file,
  );
  const timers = allTimers(file, settings.custom);
  return [
    measured("timers: states of the whole tab", 5, now => {
      for (const timer of timers) {
        stateWithInterval(timer, zoneFor(timer.rule.clock, file, settings.region), now);
      }
    }),
    measured("timers: an alert tick", 2, now => dueAlerts(file, settings, now)),
  ];
}

/** Runs a pass at 15-second steps through the night in which Europe's clocks change. */
function measured(what: string, limitMs: number, pass: (now: number) => void): Measured {
  const start = Date.parse("2026-10-25T00:45:00Z");
  const ms = median(timesOf(101, step => pass(start + step * 15_000)));
  return { what, result: `${ms.toFixed(2)} ms of ${limitMs}`, ok: ms < limitMs };
}

function hhmm(hour: number, minute: number): string {
  return `${String(hour).padStart(2, "0")}:${String(minute).padStart(2, "0")}`;
}
