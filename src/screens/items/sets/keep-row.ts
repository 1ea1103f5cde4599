import { flushSync } from "react-dom";

/**
 * Makes a change that gives the page another width. The row that was pressed, or whose drawer closes,
 * stays at its height though sets come to stand below each other.
 */
export function keepRow(page: HTMLElement | null, change: () => void): void {
  const row = document.activeElement?.closest('[role="listitem"]');
  const top = row?.getBoundingClientRect().top ?? 0;
  flushSync(change);
  if (page && row) page.scrollTop += row.getBoundingClientRect().top - top;
}
