import { expect, test } from "vitest";
import { customAsTimer } from "../../../../shared/timers/custom-timers";
import { nextAlertOf } from "../../../../shared/timers/next-alert";
import { defaultTimerSettings } from "../../../../shared/timers/settings";
import type { Timer, TimerSettings } from "../../../../shared/timers/types";
import { DAY, HOUR, MINUTE } from "../../../../shared/units";
import { dateWords, dayWords } from "../../../../shared/words/dates";
import { timeWords } from "../../../../shared/words/times";
import { overlayRowOf, overlayRows } from "./overlay-rows";
import { rowCountWords } from "./row-words";

const NOW = Date.parse("2026-10-20T12:05:00Z");
const after = (milliseconds: number) => new Date(NOW + milliseconds).toISOString();
const time = (minutes: number) => timeWords(NOW + minutes * MINUTE, false);
/** By whatever calendar the computer has. */
const hence = `${time(55)} · ${dayWords(NOW + 55 * MINUTE, NOW)}`;
const date = (milliseconds: number) => dateWords(NOW + milliseconds);

const HOURLY: Timer["rule"] = { type: "hourly", clock: "utc", minute: 0 };

/** Runs from 5 minutes ago for 10 minutes, and again every hour. */
const timer = (id: string, more: Partial<Timer> = {}): Timer => ({
  ...customAsTimer({ id, name: id, rule: HOURLY, minutes: 10 }),
  ...more,
});

const once = (start: number, end?: number): Timer["rule"] => ({
  type: "once",
  clock: "utc",
  start: after(start),
  ...(end === undefined ? {} : { end: after(end) }),
});

const file = (...timers: Timer[]) => ({ clocks: { reset: "UTC", server: {} }, timers });
const settings = (patch: Partial<TimerSettings> = {}) => ({ ...defaultTimerSettings(), ...patch });

test.each<[string, Partial<Timer>, string | null]>([
  ["a live one", {}, `Live · ends ${time(5)} | Ends in 5:00`],
  [
    "an open portal",
    { portal: 8 },
    `Live · portal until ${time(3)} · ends ${time(5)} | Ends in 5:00`,
  ],
  ["a closed portal", { portal: 5 }, `Live · ends ${time(5)} | Ends in 5:00`],
  ["one to come", { minutes: 5 }, `${hence} | Starts in 55:00`],
  ["a reset", { kind: "reset", minutes: 0 }, `${hence} | Resets in 55:00`],
  ["one that is over", { rule: once(-HOUR) }, "Ended |  —"],
  ["no start", { rule: { type: "daily", clock: "utc", at: [] } }, "Nothing scheduled |  —"],
  [
    "a season",
    { kind: "season", rule: once(-DAY, 3.5 * DAY) },
    `Ends ${date(3.5 * DAY)} | Ends in 4 d`,
  ],
  [
    "a season's last day",
    { kind: "season", rule: once(-DAY, DAY - HOUR) },
    `Ends ${date(DAY - HOUR)} | Ends in 23h 00m`,
  ],
  ["a season that is over", { kind: "season", rule: once(-DAY, -1) }, null],
])("the row of %s", (_, more, expected) => {
  const one = timer("one", more);
  const row = overlayRowOf(one, file(one), settings(), NOW);
  const words = row && `${row.parts.join(" · ")} | ${row.label} ${rowCountWords(row, NOW)}`;
  expect(words).toBe(expected);
});

test("pinned timers lead, then live ones, then what starts soonest; seasons come last", () => {
  const half = { type: "hourly", clock: "utc", minute: 30 } as const;
  const all = file(
    timer("season", { kind: "season", rule: once(-DAY, DAY) }),
    timer("ended", { rule: once(-HOUR) }),
    timer("in 55 min", { minutes: 0 }),
    timer("in 25 min", { rule: half }),
    timer("live"),
    timer("pinned", { rule: half }),
    timer("pinned season", { kind: "season", rule: once(DAY) }),
    timer("hidden"),
    timer("elsewhere", { global: false }),
  );
  const chosen = settings({ pinned: ["pinned", "pinned season"], hidden: ["hidden"] });
  const names = (seasons: boolean) => overlayRows(all, chosen, NOW, seasons).map(({ id }) => id);
  const onClock = ["pinned", "live", "in 25 min", "in 55 min", "ended"];
  expect(names(false)).toEqual(onClock);
  expect(names(true)).toEqual([...onClock, "pinned season", "season"]);
});

const HOUR_NOW = new Date(NOW).getHours();

test.each<[string, Partial<TimerSettings>, string | null, boolean]>([
  ["a lead before the next start", {}, "hourly in 50 min", true],
  ["alerts off", { master: false }, null, false],
  ["hidden", { hidden: ["hourly"] }, null, false],
  ["a portal that closes", { portalClose: true }, "hourly in 2 min", true],
  ["quiet hours", { quiet: { from: HOUR_NOW, to: (HOUR_NOW + 2) % 24 } }, null, true],
  [
    "a rule without a moment",
    { alerts: { hourly: { on: true, leads: [], atStart: false, tone: null } }, countdown10: true },
    null,
    false,
  ],
])("the next alert: %s", (_, patch, expected, bell) => {
  const hourly = timer("hourly", { portal: 8 });
  const next = nextAlertOf(file(hourly), settings(patch), NOW, HOUR);
  expect(next && `${next.name} in ${(next.at - NOW) / MINUTE} min`).toBe(expected);
  expect(overlayRowOf(hourly, file(hourly), settings(patch), NOW)?.bell).toBe(bell);
});
