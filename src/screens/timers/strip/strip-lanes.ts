import { grouped } from "../../../../shared/grouped";
import { windowsBetween } from "../../../../shared/timers/schedule";
import type { Timer, TimerWindow } from "../../../../shared/timers/types";
import { MINUTE } from "../../../../shared/units";

export type ZoneOf = (timer: Timer) => string;

/** A row of the timeline: one timer, or all of a group. */
export interface Lane {
  readonly key: string;
  readonly name: string;
  readonly timers: readonly [Timer, ...Timer[]];
}

export interface LaneWindow extends TimerWindow {
  readonly timer: Timer;
}

/** One moment at which something resets; the timeline draws it across all lanes. */
export interface ResetMarker {
  readonly at: number;
  readonly name: string;
}

const MOST_WINDOWS = 400;

const isMarked = (timer: Timer) => timer.kind === "reset" && timer.minutes === 0;

export function stripLanes(timers: readonly Timer[]): Lane[] {
  const shown = timers.filter(
    timer => timer.global !== false && timer.kind !== "season" && !isMarked(timer),
  );
  return [...grouped(shown, ({ group, id }) => group ?? id)].map(([key, timers]) => ({
    key,
    name: timers.length === 1 ? timers[0].name : "Hourly minigames",
    timers,
  }));
}

/** The timer that lends a lane its face and colour. */
export function leadTimer({ timers }: Lane): Timer {
  return timers.find(({ id }) => id === "shugo-festival") ?? timers[0];
}

/** The windows of a lane that can be seen in a span of time, earliest first. */
export function laneWindows(lane: Lane, zoneOf: ZoneOf, span: TimerWindow): LaneWindow[] {
  const { start: from, end: to } = span;
  const windows = lane.timers.flatMap(timer =>
    windowsBetween(timer, zoneOf(timer), from - timer.minutes * MINUTE, to).map(
      ({ start, end }) => ({ timer, start, end }),
    ),
  );
  windows.sort((a, b) => a.start - b.start);
  return sampleEvenly(withoutHidden(windows, from), MOST_WINDOWS);
}

export function resetMarkers(
  timers: readonly Timer[],
  zoneOf: ZoneOf,
  { start: from, end: to }: TimerWindow,
): ResetMarker[] {
  const names = new Map<number, string[]>();
  for (const timer of timers) {
    if (timer.global === false || !isMarked(timer)) continue;
    for (const { start } of windowsBetween(timer, zoneOf(timer), from, to)) {
      names.set(start, [...(names.get(start) ?? []), timer.name]);
    }
  }
  return [...names].map(([at, names]) => ({ at, name: jointName(names) }));
}

/** Daily + Weekly reset */
function jointName(names: readonly string[]): string {
  if (names.length === 1) return names.join();
  return `${names.map(name => name.replace(/ reset$/, "")).join(" + ")} reset`;
}

/** At most `count` of a list, from its first to its last. */
function sampleEvenly<Item>(list: readonly Item[], count: number): Item[] {
  if (list.length <= count) return [...list];
  const step = (list.length - 1) / (count - 1);
  return Array.from({ length: count }, (_, index) => list[Math.round(index * step)] as Item);
}

/**
 * Windows that began before `from` are all drawn from the left edge, the later over the earlier:
 * of a timer that lasts for days and starts every hour, nearly all would lie out of sight.
 */
function withoutHidden(windows: readonly LaneWindow[], from: number): LaneWindow[] {
  let covered = from;
  const seen = windows.toReversed().filter(({ start, end }) => {
    if (start >= from) return true;
    if (end <= covered) return false;
    covered = end;
    return true;
  });
  return seen.reverse();
}
