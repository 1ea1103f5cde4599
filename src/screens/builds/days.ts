import { dateText } from "../../../shared/words/dates";

/** Data that was made for a day has its midnight in UTC, which in America is the day before. */
const MIDNIGHT = /T00:00(:00(\.0+)?)?Z$/;

const DAY = /^\d{4}-\d{2}-\d{2}$/;

/** The calendar day of a day or an instant, as "2026-10-03". */
export function dayOf(text: string | null): string | null {
  if (!text) return null;
  if (DAY.test(text)) return text;
  const at = Date.parse(text);
  return Number.isNaN(at) ? null : new Date(at).toISOString().slice(0, 10);
}

/** "3 Oct 2026"; "" for what is no date. */
export function buildDayWords(text: string | null): string {
  return text && !Number.isNaN(Date.parse(text)) ? dateText(text.replace(MIDNIGHT, "")) : "";
}
