import { switchValue } from "./switches";

/**
 * How far a development run's clock stands from the real one:
 * `--clock=2026-10-20T18:00:00Z` starts it at that instant, and it runs on.
 */
export function clockShift(words: readonly string[]): number {
  const start = switchValue(words, "clock");
  if (start === null) return 0;
  const instant = Date.parse(start);
  if (Number.isNaN(instant)) throw new Error(`--clock takes an instant, not "${start}"`);
  return instant - Date.now();
}

/**
 * Moves this world's `Date` by so many milliseconds. It is also sent to pages
 * as text, so it may use nothing from outside itself.
 */
export function shiftClock(shift: number): void {
  const Real = globalThis.Date;
  const now = () => Real.now() + shift;
  globalThis.Date = new Proxy(Real, {
    construct: (real, given, self) => Reflect.construct(real, given.length ? given : [now()], self),
    apply: () => new Real(now()).toString(),
    get: (real, key) => (key === "now" ? now : Reflect.get(real, key)),
  });
}
