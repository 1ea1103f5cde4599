import { type FocusEvent, type RefObject, useLayoutEffect, useRef } from "react";
import type { VirtualWindow } from "../use-virtual-window";

/** How far each list was scrolled when it was left, by its name; for as long as the page lives. */
const places = new Map<string, number>();

/**
 * Whoever comes back to a list finds it where it was left. It goes to its top only for other rows or
 * another order: the same ones may come anew, as when the drops arrive.
 */
export function useListPlace<Row>(
  { ref, scrollTo }: VirtualWindow,
  /** Null for a list that scrolls with the page around it. */
  name: string | null,
  rows: readonly Row[],
  rowKey: (row: Row) => string | number,
): void {
  const shown = useRef(rows);

  useLayoutEffect(() => {
    const list = ref.current;
    if (name === null || !list) return;
    scrollTo(places.get(name) ?? 0);
    // Not when it goes: parts of the page that have gone before it let it grow.
    const keep = () => void places.set(name, list.scrollTop);
    list.addEventListener("scroll", keep, { passive: true });
    return () => list.removeEventListener("scroll", keep);
  }, [ref, scrollTo, name]);

  useLayoutEffect(() => {
    const before = shown.current;
    shown.current = rows;
    if (name === null || before === rows) return;
    const isSame =
      before.length === rows.length &&
      rows.every((row, place) => rowKey(row) === rowKey(before[place] as Row));
    if (!isSame) scrollTo(0);
  });
}

/** A row that scrolls out of the list takes the focus with it: without this, the keys would go nowhere. */
export function useKeptFocus(list: RefObject<HTMLElement | null>) {
  const isInside = useRef(false);
  useLayoutEffect(() => {
    if (!isInside.current || document.activeElement !== document.body) return;
    list.current?.focus({ preventScroll: true });
  });
  return {
    onFocus() {
      isInside.current = true;
    },
    onBlur({ relatedTarget }: FocusEvent) {
      isInside.current = list.current?.contains(relatedTarget as Node | null) ?? false;
    },
  };
}
