import { isCustomId } from "../../../shared/timers/custom-timers";
import { levelMatches } from "../../../shared/timers/settings";
import type { LevelFilter, Timer, TimerKind } from "../../../shared/timers/types";

export const TIMER_FILTERS = [
  { id: "all", label: "All" },
  { id: "rifts", label: "Rifts" },
  { id: "pvp", label: "PvP" },
  { id: "abyss", label: "Abyss" },
  { id: "bosses", label: "Bosses" },
  { id: "hourly", label: "Hourly" },
  { id: "resets", label: "Resets" },
  { id: "seasons", label: "Seasons" },
  { id: "custom", label: "Custom" },
] as const;

export type TimerFilter = (typeof TIMER_FILTERS)[number]["id"];

/** The kind whose colour a filter takes. */
export const FILTER_KIND: Readonly<Record<TimerFilter, TimerKind | "own" | undefined>> = {
  all: undefined,
  rifts: "pvp",
  pvp: "pvp",
  abyss: "abyss",
  bosses: "boss",
  hourly: "event",
  resets: "reset",
  seasons: "season",
  custom: "own",
};

export const LEVEL_FILTERS: readonly { readonly id: LevelFilter; readonly label: string }[] = [
  { id: "all", label: "All" },
  { id: "45", label: "Lv 45+" },
  { id: "below", label: "Below 45" },
];

function matchesShowFilter(timer: Timer, filter: TimerFilter): boolean {
  if (filter === "all") return true;
  if (isCustomId(timer.id)) return filter === "custom";
  switch (filter) {
    case "rifts":
      return timer.portal !== undefined || /\bRift\b/.test(timer.name);
    case "hourly":
      return timer.rule.type === "hourly";
    case "custom":
      return false;
    default:
      return timer.kind === FILTER_KIND[filter];
  }
}

/** `linked` is the timer that a link led to: it shows whatever the filters say. */
export function visibleTimers(
  timers: readonly Timer[],
  hidden: readonly string[],
  level: LevelFilter,
  filter: TimerFilter,
  linked: string | null = null,
): Timer[] {
  return timers.filter(
    timer =>
      timer.id === linked ||
      (!hidden.includes(timer.id) &&
        matchesShowFilter(timer, filter) &&
        (isCustomId(timer.id) || levelMatches(timer, level))),
  );
}
