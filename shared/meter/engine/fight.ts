import type { Being } from "./being";
import type { Moment } from "./clock";
import type { Counts } from "./counts";

/** One fight: what decides about its end, and its numbers. */
export interface Fight {
  readonly id: number;
  readonly start: Moment;
  end: Moment | null;
  /** The last counted damage by anyone, and by the user's side. */
  lastDamage: Moment;
  lastOwn: Moment;
  /** The last moment that something kept it open. */
  keptAt: number;
  /** Bosses that the user's side hit. */
  readonly bosses: Set<Being>;
  /** Those of them that were once well below their full HP. */
  readonly low: Set<Being>;
  /** Its enemies, each with the moment when it died or left combat; none while it is up. */
  readonly engaged: Map<Being, Moment | null>;
  readonly counts: Counts;
}

export function newFight(id: number, start: Moment, counts: Counts): Fight {
  return {
    id,
    start,
    end: null,
    lastDamage: start,
    lastOwn: start,
    keptAt: start.at,
    bosses: new Set(),
    low: new Set(),
    engaged: new Map(),
    counts,
  };
}

/** What damage is divided by, never less than a second. */
export function secondsOf({ start, end }: Fight, now: number): number {
  return Math.max(1, (end?.at ?? now) - start.at);
}
