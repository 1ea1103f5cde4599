/**
 * Whether something from an instant is younger than that many milliseconds. What comes from the future
 * isn't: the clock was ahead then, and would make it count for years.
 */
export function isYoung(at: number, now: number, ms: number): boolean {
  return at <= now && now - at < ms;
}
