import { dateText, dateWords } from "../../../shared/words/dates";

const DAY = /^\d{4}-\d{2}-\d{2}$/;

/** The calendar day of a day or an instant, as "2026-10-03". */
export function dayOf(text: string | null): string | null {
  if (!text) return null;
  if (DAY.test(text)) return text;
  const at = Date.parse(text);
  return Number.isNaN(at) ? null : new Date(at).toISOString().slice(0, 10);
}

/** "3 Oct 2026"; "" for what is no date. An instant has its day by the computer's own clock. */
export function buildDayWords(text: string | null): string {
  if (!text || DAY.test(text)) return dateText(text ?? "");
  const at = Date.parse(text);
  return Number.isNaN(at) ? "" : dateWords(at);
}
