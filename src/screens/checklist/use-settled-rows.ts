import { type RefObject, useEffect, useState } from "react";
import type { ChecklistRow } from "../../../shared/checklist/rows";

/**
 * The done rows that may lie at the bottom. While the player is at work in the list, no row moves:
 * the second press of a double click would tick the one that slid under the pointer, and the keyboard
 * would be taken along to the end.
 */
export function useSettledRows(
  rows: readonly ChecklistRow[],
  list: RefObject<HTMLElement | null>,
): ReadonlySet<string> {
  const done = rows.filter(row => row.done).map(({ id }) => id);
  const [settled, setSettled] = useState<ReadonlySet<string>>(() => new Set(done));
  // The tab's clock draws the list each second, so it settles soon after the player has left it.
  useEffect(() => {
    const isSettled = done.length === settled.size && done.every(id => settled.has(id));
    if (!isSettled && !isAtWork(list.current)) setSettled(new Set(done));
  });
  return settled;
}

function isAtWork(list: HTMLElement | null): boolean {
  return list?.matches(":hover") === true || list?.querySelector(":focus-visible") != null;
}
