export const WEEK = 168;

/** How many hours the card looks ahead; a week is shown as a table. */
export const RANGES = [
  { id: 12, label: "12h" },
  { id: 24, label: "24h" },
  { id: 48, label: "48h" },
  { id: WEEK, label: "7 d", title: "The week's times in server time" },
] as const;

export type Range = (typeof RANGES)[number]["id"];

/** What the player last picked, from the page's storage. */
export function rangeOf(stored: unknown): Range {
  return RANGES.find(({ id }) => id === stored)?.id ?? 24;
}
