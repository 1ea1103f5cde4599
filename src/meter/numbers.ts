/** How the meter's pages write numbers. A missing one reads "—". */
export const NO_NUMBER = "—";

const MILLION = 1_000_000;

/** "12,345"; in millions from a hundred million up. */
export function formatInt(number: number): string {
  return number >= 100 * MILLION ? inUnits(number, MILLION, 1, "M") : WHOLE.format(number);
}

/** For numbers per second and narrow columns: in millions from ten million up. */
export function formatRate(number: number): string {
  return number >= 10 * MILLION ? inUnits(number, MILLION, 1, "M") : formatInt(number);
}

/** "3.4K", "12.35M", "1.20B": for the places without room. */
export function compactNumber(number: number): string {
  // Each unit starts where the one before would round up to a thousand of its own.
  if (Math.round(number / 10_000) >= 100_000) return inUnits(number, 1000 * MILLION, 2, "B");
  if (Math.round(number / 100) >= 10_000) return inUnits(number, MILLION, 2, "M");
  if (number >= 1000) return inUnits(number, 1000, 1, "K");
  return String(Math.round(Math.max(0, number)));
}

/** "25%"; a share that is already between 0 and 1 has a whole of 1. */
export function percentOf(part: number, whole: number): string {
  return whole > 0 ? `${Math.round((part / whole) * 100)}%` : NO_NUMBER;
}

const WHOLE = new Intl.NumberFormat("en-US", { maximumFractionDigits: 0 });

function inUnits(number: number, unit: number, decimals: number, sign: string): string {
  const steps = 10 ** decimals;
  // Rounded before it is divided: `toFixed` alone would write 1.005 as "1.00".
  return (Math.round(number / (unit / steps)) / steps).toFixed(decimals) + sign;
}
