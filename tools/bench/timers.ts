import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { dueAlerts } from "../../shared/timers/alerts";
import { allTimers, MAX_CUSTOM, WEEK_MINUTES } from "../../shared/timers/custom-timers";
import { stateWithInterval, zoneFor } from "../../shared/timers/schedule";
import { applyTimerPatch, defaultTimerSettings } from "../../shared/timers/settings";
import type { TimerFile } from "../../shared/timers/types";
import { PROGRAM } from "../build/folders";
import { type Measured, median, timesOf } from "../measure";

const TIMES_WRITING = 10;

/** The shipped schedule with as many own timers, times and alerts as a player may have. */
export async function benchTimers(): Promise<Measured[]> {
  const path = join(PROGRAM, "data/timers.json");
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
  const zones = timers.map(({ rule }) => zoneFor(rule, file, settings.region));
  // The least that a list of times takes: writing them.
  const writing = timeOf(now => {
    for (const zone of zones) clockIn(zone).format(now);
  });
  const measured = (what: string, pass: (now: number) => void): Measured => {
    const ms = timeOf(pass);
    return {
      what: `${what} of ${timers.length} timers`,
      result: `${ms.toFixed(2)} ms, writing a time for each ${writing.toFixed(2)} ms`,
      ok: ms < TIMES_WRITING * writing,
    };
  };
  return [
    measured("the states", now => {
      for (const [i, timer] of timers.entries()) stateWithInterval(timer, zones[i] as string, now);
    }),
    measured("an alert tick", now => dueAlerts(file, settings, now)),
  ];
}

/** The median of a pass at 15-second steps through the night in which Europe's clocks change. */
function timeOf(pass: (now: number) => void): number {
  const start = Date.parse("2026-10-25T00:45:00Z");
  return median(timesOf(101, step => pass(start + step * 15_000)));
}

const clocks = new Map<string, Intl.DateTimeFormat>();

function clockIn(timeZone: string): Intl.DateTimeFormat {
  const clock =
    clocks.get(timeZone) ??
    new Intl.DateTimeFormat("en-GB", { timeZone, dateStyle: "short", timeStyle: "medium" });
  clocks.set(timeZone, clock);
  return clock;
}

function hhmm(hour: number, minute: number): string {
  return `${String(hour).padStart(2, "0")}:${String(minute).padStart(2, "0")}`;
}
