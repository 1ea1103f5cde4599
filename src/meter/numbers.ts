/** How the meter's pages write numbers. A missing one reads "—". */
export const NO_NUMBER = "—";

const MILLION = 1_000_000;

/**
 * Writes one number of a column. All of a column have the form that its greatest needs: "95,406,014" below
 * "104.8M" would look like more.
 */
export type NumberForm = (number: number) => string;

/** "12,345"; in millions from a hundred million up. */
export function intForm(column: readonly number[]): NumberForm {
  return greatest(column) >= 100 * MILLION ? MILLIONS : whole;
}

/**
 * For numbers per second and narrow columns: in millions from ten million up. They have a second decimal: one
 * tank makes the column's form, and with one alone all others would read "0.4M".
 */
export function rateForm(column: readonly number[]): NumberForm {
  return greatest(column) >= 10 * MILLION ? SHORT_MILLIONS : whole;
}

/** "3.4K", "12.35M", "1.20B": for the places without room. */
export function compactForm(column: readonly number[]): NumberForm {
  const most = greatest(column);
  // Each unit starts where the one before would round up to a thousand of its own.
  if (Math.round(most / 10_000) >= 100_000) return SHORT_BILLIONS;
  if (Math.round(most / 100) >= 10_000) return SHORT_MILLIONS;
  return most >= 1000 ? SHORT_THOUSANDS : number => String(Math.round(Math.max(0, number)));
}

/** A number that stands alone. */
export function formatInt(number: number): string {
  return intForm([number])(number);
}

export function compactNumber(number: number): string {
  return compactForm([number])(number);
}

/** "25%"; a share that is already between 0 and 1 has a whole of 1. */
export function percentOf(part: number, whole: number): string {
  return whole > 0 ? `${Math.round((part / whole) * 100)}%` : NO_NUMBER;
}

function greatest(column: readonly number[]): number {
  return column.reduce((most, number) => Math.max(most, number), 0);
}

const WHOLE = new Intl.NumberFormat("en-US", { maximumFractionDigits: 0 });

function whole(number: number): string {
  return WHOLE.format(Math.round(number));
}

const MILLIONS = inUnits(MILLION, 1, "M");
const SHORT_THOUSANDS = inUnits(1000, 1, "K");
const SHORT_MILLIONS = inUnits(MILLION, 2, "M");
const SHORT_BILLIONS = inUnits(1000 * MILLION, 2, "B");

function inUnits(unit: number, decimals: number, sign: string): NumberForm {
  const steps = 10 ** decimals;
  const words = (shown: number) => (shown / steps).toFixed(decimals) + sign;
  return number => {
    if (number <= 0) return "0";
    // Rounded before it is divided: `toFixed` alone would write 1.005 as "1.00".
    const shown = Math.round(number / (unit / steps));
    // Little is more than nothing.
    return shown > 0 ? words(shown) : `<${words(1)}`;
  };
}
