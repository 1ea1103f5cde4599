/** How the meter's pages write numbers. A missing one reads "—". */
export const NO_NUMBER = "—";

const MILLION = 1_000_000;

/** "12,345"; in millions from a hundred million up. */
export function formatInt(number: number): string {
  return Math.abs(number) >= 100 * MILLION ? millions(number) : WHOLE.format(Math.round(number));
}

/** A number per second, or one in a narrow column: in millions from ten million up. */
export function formatRate(number: number): string {
  return Math.abs(number) >= 10 * MILLION ? millions(number) : formatInt(number);
}

/** "3.4K", "12.35M", "1.20B": for the places without room. */
export function compactNumber(number: number): string {
  const shown = Math.max(0, number);
  const [hundreds, tenThousands] = [Math.round(shown / 100), Math.round(shown / 10_000)];
  // Each unit starts where the one before would round up to a thousand of its own.
  if (tenThousands >= 100_000) return `${inUnits(shown, 1000 * MILLION, 2)}B`;
  if (hundreds >= 10_000) return `${inUnits(shown, MILLION, 2)}M`;
  if (shown >= 1000) return `${inUnits(shown, 1000, 1)}K`;
  return String(Math.round(shown));
}

/** "25%"; a share that is already between 0 and 1 has a whole of 1. */
export function percentOf(part: number, whole: number): string {
  return whole > 0 ? `${Math.round((part / whole) * 100)}%` : NO_NUMBER;
}

const WHOLE = new Intl.NumberFormat("en-US", { maximumFractionDigits: 0 });

function millions(number: number): string {
  return `${inUnits(number, MILLION, 1)}M`;
}

/** Rounded before it is divided: `toFixed` alone would write 1.005 as "1.00". */
function inUnits(number: number, unit: number, decimals: number): string {
  const steps = 10 ** decimals;
  return (Math.round(number / (unit / steps)) / steps).toFixed(decimals);
}
