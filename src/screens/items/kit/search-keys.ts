import type { KeyboardEvent } from "react";

/** What has a search of its own. */
const PARTS = ".db-fold-body, .db-picker, .db-drawer, .db-body";
const LISTS = '[role="list"], ul';

/** Arrow Down leads from a search field to the first row of its list, and Arrow Up from there back. */
export function stepFromSearch(event: KeyboardEvent<HTMLElement>): void {
  const { key, target, defaultPrevented } = event;
  const from = target as HTMLElement;
  const part = from.closest(PARTS);
  const field = part?.querySelector<HTMLElement>('input[type="search"]');
  if (defaultPrevented || !part || !field) return;
  const isBack = key === "ArrowUp" && from.closest(LISTS) !== null && !from.matches("input");
  const next = isBack ? field : key === "ArrowDown" && from === field ? firstStop(part) : null;
  if (!next) return;
  event.preventDefault();
  next.focus();
}

function firstStop(part: Element): HTMLElement | null {
  const list = part.querySelector(LISTS);
  const rows = [...(list?.querySelectorAll("[aria-posinset], li") ?? [])];
  const top = list?.getBoundingClientRect().top ?? 0;
  // A scrolled list has rows above its edge, too.
  const row = rows.find(row => row.getBoundingClientRect().top >= top) ?? rows[0];
  return row ? stopIn(row) : null;
}

/** A row that does nothing by itself leaves the focus to what stands in it. */
export function stopIn(row: Element): HTMLElement | null {
  return row.matches("[tabindex]")
    ? (row as HTMLElement)
    : row.querySelector<HTMLElement>("[tabindex], button");
}
