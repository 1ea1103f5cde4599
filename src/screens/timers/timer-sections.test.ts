import { expect, test } from "vitest";
import { customAsTimer } from "../../../shared/timers/custom-timers";
import { TIMERS } from "../../../shared/timers/shipped";
import type { Timer, TimerState, TimerWindow } from "../../../shared/timers/types";
import { HOUR, MINUTE } from "../../../shared/units";
import { TIMER_FILTERS, visibleTimers } from "./timer-filters";
import { nextUp, timerSections } from "./timer-sections";

const NOW = Date.parse("2026-10-20T18:00:00Z");

const HOURLY: Timer["rule"] = { type: "hourly", clock: "utc", minute: 0 };

const timer = (id: string, more: Partial<Timer> = {}): Timer => ({
  ...customAsTimer({ id, name: id, rule: HOURLY, minutes: 10 }),
  ...more,
});

/** Windows from and to so many minutes from now. */
type Minutes = readonly [from: number, to: number];

const window = ([from, to]: Minutes): TimerWindow => ({
  start: NOW + from * MINUTE,
  end: NOW + to * MINUTE,
});

const state = (id: string, running: Minutes | null, ...next: Minutes[]): [string, TimerState] => [
  id,
  { id, running: running && window(running), next: next.map(window) },
];

const A = timer("a");
const B = timer("b");
const C = timer("c");

test.each<[string, [string, TimerState][], string[], string | undefined]>([
  [
    "what ends first",
    [state("a", [-5, 30]), state("b", [-5, 5]), state("c", null, [1, 2])],
    [],
    "b",
  ],
  ["a pinned one that runs", [state("a", [-5, 30]), state("b", [-5, 5])], ["a"], "a"],
  [
    "what starts first, pinned or not",
    [state("a", null, [9, 10]), state("b", null, [5, 6])],
    ["a"],
    "b",
  ],
  ["of equals the pinned one", [state("a", null, [5, 6]), state("c", null, [5, 6])], ["c"], "c"],
  [
    "what runs, for a week or not, before what comes",
    [state("a", [-5, 7 * 24 * 60]), state("b", null, [5, 6])],
    ["b"],
    "a",
  ],
  ["nothing beyond two days", [state("a", null, [48 * 60 + 1, 48 * 60 + 2])], [], undefined],
])("the banner picks %s", (_, states, pinned, expected) => {
  expect(nextUp([A, B, C], new Map(states), pinned, NOW)?.timer.id).toBe(expected);
});

test("each timer stands in its section, pinned ones first", () => {
  const own = timer("custom-0000000a");
  const running = timer("custom-0000000b");
  const season = (id: string, start: number, end: number) =>
    timer(id, {
      kind: "season",
      rule: {
        type: "once",
        clock: "utc",
        start: new Date(NOW + start * HOUR).toISOString(),
        end: new Date(NOW + end * HOUR).toISOString(),
      },
    });
  const timers = [
    timer("reset", { kind: "reset" }),
    timer("maintenance", { kind: "reset" }),
    A,
    B,
    C,
    timer("d"),
    own,
    running,
    season("long", -1, 9),
    season("short", -1, 3),
    season("over", -2, 0),
    timer("korea", { global: false }),
  ];
  const states = new Map([
    state("reset", null, [5, 5]),
    state("maintenance", [-5, 5]),
    state("a", null, [5, 6]),
    state("b", null, [3, 4]),
    state("c", null),
    state("d", [-5, 5]),
    state("custom-0000000a", null, [1, 2]),
    state("custom-0000000b", [-1, 1], [60, 61]),
  ]);
  const sections = timerSections(timers, states, ["c"], NOW);
  const ids = Object.entries<readonly Timer[]>({ ...sections }).map(([name, list]) => [
    name,
    list.map(({ id }) => id),
  ]);
  expect(Object.fromEntries(ids)).toEqual({
    resets: ["reset", "maintenance"],
    live: ["d"],
    next: ["c", "b", "a"],
    seasons: ["short", "long"],
    pending: ["korea"],
    custom: ["custom-0000000b", "custom-0000000a"],
  });
});

test("the filters part the shipped schedule", () => {
  const own = timer("custom-0000000a", { name: "My Rift" });
  const shown = (level: "all" | "45" | "below", hidden: string[] = []) =>
    Object.fromEntries(
      TIMER_FILTERS.map(({ id }) => [
        id,
        visibleTimers([...TIMERS, own], hidden, level, id).map(timer => timer.id),
      ]),
    );
  const all = shown("all");
  expect(all.all).toHaveLength(TIMERS.length + 1);
  expect(all.rifts).toEqual(["spacetime-rift", "rift-domination", "abyss-rift-zone"]);
  expect(all.hourly).toEqual(["shugo-festival", "dimensional-invasion", "black-cloud-merchant"]);
  expect(all.custom).toEqual([own.id]);
  // Resets, seasons and own timers concern every level.
  const low = shown("below", ["shugo-festival"]);
  expect(low.rifts).toEqual([]);
  expect(low.hourly).toEqual(["dimensional-invasion", "black-cloud-merchant"]);
  expect([low.resets, low.seasons, low.custom]).toEqual([all.resets, all.seasons, all.custom]);
});
