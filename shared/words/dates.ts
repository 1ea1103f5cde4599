export const MONTH_NAMES: readonly string[] =
  "January February March April May June July August September October November December".split(
    " ",
  );

/** As dates have them: "4 Nov 2026". */
export const MONTHS: readonly string[] = MONTH_NAMES.map(name => name.slice(0, 3));

export const WEEKDAYS = ["Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"] as const;

export const WEEKDAY_NAMES: readonly string[] =
  "Sunday Monday Tuesday Wednesday Thursday Friday Saturday".split(" ");

/** 4 Nov 2026, by the computer's own clock. */
export function dateWords(instant: number): string {
  const date = new Date(instant);
  return `${date.getDate()} ${MONTHS[date.getMonth()]} ${date.getFullYear()}`;
}

/**
 * "5 Oct 2026" for a day as it stands, and for an instant by the computer's own clock: a sale that ends
 * early in UTC ends a day before in America. Any other text stays.
 */
export function dateText(date: string): string {
  const [, year, month, day, time] = /^(\d{4})-(\d{2})-(\d{2})(T)?/.exec(date) ?? [];
  if (!year || !month) return date;
  const instant = time ? Date.parse(date) : Number.NaN;
  if (!Number.isNaN(instant)) return dateWords(instant);
  return `${Number(day)} ${MONTHS[Number(month) - 1] ?? month} ${year}`;
}

/**
 * Today, Tomorrow or a short weekday, by the computer's own calendar. A weekday names the next day of its name:
 * what comes later has its date, "21 Oct".
 */
export function dayWords(instant: number, now: number): string {
  const date = new Date(instant);
  const today = new Date(now);
  // The next date, not 24 hours on: a day of a clock change has 23 or 25.
  const tomorrow = new Date(today.getFullYear(), today.getMonth(), today.getDate() + 1);
  if (date.toDateString() === today.toDateString()) return "Today";
  if (date.toDateString() === tomorrow.toDateString()) return "Tomorrow";
  const laterThanWeek = new Date(today.getFullYear(), today.getMonth(), today.getDate() + 8);
  if (date >= laterThanWeek) return `${date.getDate()} ${MONTHS[date.getMonth()]}`;
  return WEEKDAYS[date.getDay()] ?? "";
}
