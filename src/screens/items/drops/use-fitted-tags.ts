import { type RefObject, useLayoutEffect, useState } from "react";
import { type FittedTags, fitTags, type TagRow } from "../../../../shared/database/drops/fit-tags";

/** A longer name may be cut down to this, in pixels. */
export const LEAST_NAME = 56;
const GAP = 4;

interface MeasuredRow extends TagRow {
  readonly things: readonly unknown[];
}

/**
 * How many of a row's tags have room. Null before they are measured: then the row has to draw them all
 * as wide as they are, with the chip for the rest behind them if it has one.
 */
export function useFittedTags(
  row: RefObject<HTMLElement | null>,
  things: readonly unknown[],
  total: number,
  leastNext: number,
): FittedTags | null {
  const [measured, setMeasured] = useState<MeasuredRow | null>(null);
  const [room, setRoom] = useState<number | null>(null);
  // A column that is out of sight is measured when it comes back.
  const isHidden = room === 0;

  useLayoutEffect(() => {
    const element = row.current;
    if (!element) return;
    // This only reads. The rows of a list are drawn anew after the last of them was measured, which
    // spares the page a layout for each.
    setMeasured(isHidden ? null : { things, total, gap: GAP, ...widthsIn(element, leastNext) });
    setRoom(widthOf(element));
    const observer = new ResizeObserver(([entry]) => entry && setRoom(entry.contentRect.width));
    observer.observe(element);
    return () => observer.disconnect();
  }, [row, things, total, leastNext, isHidden]);

  // Without a layout there is no room at all, and nothing to fit.
  return measured?.things === things && room ? fitTags(measured, room) : null;
}

function widthsIn(
  row: HTMLElement,
  leastNext: number,
): Pick<TagRow, "widths" | "leastWidths" | "chipWidth"> {
  const tags = [...row.querySelectorAll(":scope > :not(.db-drop-more)")];
  const chip = row.querySelector(":scope > .db-drop-more");
  return {
    widths: tags.map(widthOf),
    leastWidths: tags.map((tag, place) => {
      const name = tag.querySelector(":scope > span:not(.picture)");
      const least = place === 0 ? LEAST_NAME : leastNext;
      return widthOf(tag) - Math.max(0, widthOf(name) - least);
    }),
    chipWidth: widthOf(chip),
  };
}

function widthOf(element: Element | null): number {
  return element?.getBoundingClientRect().width ?? 0;
}
