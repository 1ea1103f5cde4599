/** When things on the map were marked: whole milliseconds since the epoch, by the marker's id. */
export type Instants = Readonly<Record<string, number>>;

const EARLIEST = Date.UTC(2026, 0, 1);
const LATEST = Date.UTC(9999, 0, 1);

/**
 * An instant of a mark or pin. It may lie ahead of this computer's clock: after a dead battery that
 * starts years ago, and whoever doubted the marks then would lose them all.
 */
export function instant(value: unknown): number | null {
  if (typeof value !== "number" || !(value >= EARLIEST && value <= LATEST)) return null;
  return Math.round(value);
}

/** The instant of what is marked now. On a clock that stands years ago it would be refused. */
export function markInstant(now = Date.now()): number {
  return Math.max(now, EARLIEST);
}
