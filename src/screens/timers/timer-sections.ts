import { isCustomId } from "../../../shared/timers/custom-timers";
import { isSeasonOver } from "../../../shared/timers/progress";
import { onceWindow } from "../../../shared/timers/schedule";
import type { Timer } from "../../../shared/timers/types";
import { HOUR } from "../../../shared/units";
import type { TimerStates } from "../../timers/use-timer-states";

/** The tab's groups of cards. */
export interface TimerSections {
  readonly resets: readonly Timer[];
  readonly live: readonly Timer[];
  readonly next: readonly Timer[];
  readonly seasons: readonly Timer[];
  readonly pending: readonly Timer[];
  readonly custom: readonly Timer[];
}

/** Each timer in at most one section: pinned ones first, then whatever changes soonest. */
export function timerSections(
  timers: readonly Timer[],
  states: TimerStates,
  pinned: readonly string[],
  now: number,
): TimerSections {
  const runsUntil = ({ id }: Timer) => states.get(id)?.running?.end ?? LATER;
  const nextStart = ({ id }: Timer) => states.get(id)?.next[0]?.start ?? LATER;
  const isRunning = (timer: Timer) => runsUntil(timer) !== LATER;

  const sectionOf = (timer: Timer): keyof TimerSections | null => {
    if (timer.global === false) return "pending";
    if (timer.kind === "season") return isSeasonOver(timer, now) ? null : "seasons";
    if (isCustomId(timer.id)) return "custom";
    if (timer.kind === "reset") return "resets";
    return isRunning(timer) ? "live" : "next";
  };
  const unpinned = ({ id }: Timer) => (pinned.includes(id) ? 0 : 1);
  const sections = timers.map(sectionOf);
  const sorted = (section: keyof TimerSections, ...keys: ((timer: Timer) => number)[]) => {
    const members = timers.filter((_, index) => sections[index] === section);
    return sortedBy(members, unpinned, ...keys);
  };

  return {
    resets: sorted("resets"),
    live: sorted("live", runsUntil),
    next: sorted("next", nextStart),
    seasons: sorted("seasons", timer => onceWindow(timer)?.end ?? LATER),
    pending: sorted("pending"),
    custom: sorted("custom", timer => (isRunning(timer) ? 0 : 1), nextStart),
  };
}

/** What the banner tells of. */
export interface NextUp {
  readonly timer: Timer;
  readonly isRunning: boolean;
  readonly start: number;
  readonly end: number;
}

const BANNER_SPAN_MS = 48 * HOUR;

/** A running timer, pinned ones before others; else the one that starts soonest. */
export function nextUp(
  timers: readonly Timer[],
  states: TimerStates,
  pinned: readonly string[],
  now: number,
): NextUp | null {
  const unpinned = ({ timer }: NextUp) => (pinned.includes(timer.id) ? 0 : 1);
  const running: NextUp[] = [];
  const next: NextUp[] = [];
  for (const timer of timers) {
    const state = states.get(timer.id);
    const start = state?.next[0];
    if (state?.running) running.push({ timer, isRunning: true, ...state.running });
    if (start && start.start <= now + BANNER_SPAN_MS) {
      next.push({ timer, isRunning: false, ...start });
    }
  }
  return (
    sortedBy(running, unpinned, ({ end }) => end)[0] ??
    sortedBy(next, ({ start }) => start, unpinned)[0] ??
    null
  );
}

/** Sorts after every instant. */
const LATER = Number.MAX_VALUE;

/** Sorted by the first key in which two differ; equals keep their order. */
function sortedBy<T>(list: readonly T[], ...keys: ((item: T) => number)[]): T[] {
  const keyed = list.map(item => ({ item, values: keys.map(key => key(item)) }));
  keyed.sort((a, b) => {
    const first = a.values.findIndex((value, index) => value !== b.values[index]);
    return first === -1 ? 0 : (a.values[first] ?? 0) - (b.values[first] ?? 0);
  });
  return keyed.map(({ item }) => item);
}
