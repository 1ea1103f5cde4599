import { allTimers } from "../../../../shared/timers/custom-timers";
import { hasAlerts } from "../../../../shared/timers/next-alert";
import { openPortal } from "../../../../shared/timers/portal";
import { onceProgress } from "../../../../shared/timers/progress";
import { stateWithInterval, zoneFor } from "../../../../shared/timers/schedule";
import type { Timer, TimerFile, TimerSettings, TimerWindow } from "../../../../shared/timers/types";
import { dateWords, dayWords } from "../../../../shared/words/dates";
import { timeWords } from "../../../../shared/words/times";

/** One timer of the list. It stays as it is while its count runs. */
export interface TimersOverlayRow extends Pick<Timer, "id" | "name" | "kind">, Standing {
  readonly pinned: boolean;
  /** It alerts the player. */
  readonly bell: boolean;
}

/** Where a timer stands. */
interface Standing {
  readonly running: TimerWindow | null;
  /** What the count runs to. */
  readonly target: number | null;
  /** When, in pieces. */
  readonly parts: readonly string[];
  /** What the count is called; empty without a target. */
  readonly label: "Ends in" | "Starts in" | "Resets in" | "";
}

/** The timers that the player has not hidden: pinned ones first, then whatever changes soonest. */
export function overlayRows(
  file: TimerFile,
  settings: TimerSettings,
  now: number,
  seasons: boolean,
): TimersOverlayRow[] {
  return allTimers(file, settings.custom)
    .filter(({ id, kind, global }) => {
      if (settings.hidden.includes(id) || global === false) return false;
      return seasons || kind !== "season";
    })
    .flatMap(timer => overlayRowOf(timer, file, settings, now) ?? [])
    .sort((a, b) => rowGroup(a) - rowGroup(b) || (a.target ?? LATER) - (b.target ?? LATER));
}

/** Null for a season that is over. */
export function overlayRowOf(
  timer: Timer,
  file: TimerFile,
  settings: TimerSettings,
  now: number,
): TimersOverlayRow | null {
  const { id, name, kind } = timer;
  const standing =
    kind === "season" ? seasonStanding(timer, now) : clockStanding(timer, file, settings, now);
  if (!standing) return null;
  const pinned = settings.pinned.includes(id);
  return { id, name, kind, pinned, bell: hasAlerts(timer, settings), ...standing };
}

/** The next instant at which rows change; seasons can wait. */
export function earliestTarget(rows: readonly TimersOverlayRow[]): number {
  return Math.min(...rows.map(row => (row.kind === "season" ? LATER : (row.target ?? LATER))));
}

/** Sorts after every instant. */
const LATER = Number.MAX_VALUE;

function rowGroup({ kind, pinned, running, target }: TimersOverlayRow): number {
  const state = running ? 0 : target === null ? 2 : 1;
  return (kind === "season" ? 6 : 0) + (pinned ? 0 : 3) + state;
}

function seasonStanding(timer: Timer, now: number): Standing | null {
  const progress = onceProgress(timer, now);
  if (!progress || progress.ended) return null;
  const { started, start, end } = progress;
  return started
    ? { running: null, target: end, parts: [`Ends ${dateWords(end)}`], label: "Ends in" }
    : { running: null, target: start, parts: [`Starts ${dateWords(start)}`], label: "Starts in" };
}

function clockStanding(
  timer: Timer,
  file: TimerFile,
  { region, clock12 }: TimerSettings,
  now: number,
): Standing {
  const { kind, rule, minutes } = timer;
  const zone = zoneFor(rule, file, region);
  const { running, next } = stateWithInterval(timer, zone, now, 1);
  if (running) {
    const portal = openPortal(timer, running, now);
    const parts = [
      "Live",
      ...(portal ? [`portal until ${timeWords(portal.end, clock12)}`] : []),
      `ends ${timeWords(running.end, clock12)}`,
    ];
    return { running, target: running.end, parts, label: "Ends in" };
  }
  const start = next[0]?.start;
  if (start === undefined) {
    const words = rule.type === "once" ? "Ended" : "Nothing scheduled";
    return { running: null, target: null, parts: [words], label: "" };
  }
  return {
    running: null,
    target: start,
    parts: [timeWords(start, clock12), dayWords(start, now)],
    label: kind === "reset" && minutes === 0 ? "Resets in" : "Starts in",
  };
}
