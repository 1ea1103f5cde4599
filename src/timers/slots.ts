const SLOT_MS = 15_000;

/** When the 15 seconds began that an instant lies in: what shows no seconds is redrawn with them. */
export function slotOf(instant: number): number {
  return Math.floor(instant / SLOT_MS) * SLOT_MS;
}
