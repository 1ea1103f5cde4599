/** When things on the map were marked: whole milliseconds since the epoch, by the marker's id. */
export type Instants = Readonly<Record<string, number>>;

const EARLIEST = Date.UTC(2026, 0, 1);
/** How far an instant may lie ahead of this computer's clock. */
const SLACK_MS = 60_000;

export function instant(value: unknown, now: number): number | null {
  if (typeof value !== "number" || !(value >= EARLIEST && value <= now + SLACK_MS)) return null;
  return Math.round(value);
}
