import { type RefObject, useLayoutEffect, useState } from "react";
import { type FittedTags, fitTags, type TagRow } from "../../../../shared/database/drops/fit-tags";

/** A longer name may be cut down to this, in pixels. */
export const LEAST_NAME = 56;
const GAP = 4;

interface MeasuredRow extends TagRow {
  readonly things: readonly unknown[];
  /** How much of the first tag its name leaves to the rest; null without a tag. */
  readonly beside: number | null;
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
  const isMeasured = measured?.things === things && measured.total === total;
  // A column that is out of sight is measured when it comes back.
  const isHidden = room === 0;

  useLayoutEffect(() => {
    const element = row.current;
    if (!element || isHidden || isMeasured) return;
    // This only reads. The rows of a list are drawn anew after the last of them was measured, which
    // spares the page a layout for each.
    setMeasured({ things, total, gap: GAP, ...widthsIn(element, leastNext) });
    setRoom(widthOf(element));
  }, [row, things, total, leastNext, isHidden, isMeasured]);

  useLayoutEffect(() => {
    const element = row.current;
    if (!element) return;
    let known = widthOf(element);
    const observer = new ResizeObserver(([entry]) => {
      if (!entry || entry.contentRect.width === known) return;
      known = entry.contentRect.width;
      setRoom(known);
      // A list of another width may show more or less beside the names.
      const beside = besideName(element);
      setMeasured(kept => (kept && beside !== null && beside === kept.beside ? kept : null));
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, [row]);

  // Without a layout there is no room at all, and nothing to fit.
  return isMeasured && room ? fitTags(measured, room) : null;
}

function widthsIn(
  row: HTMLElement,
  leastNext: number,
): Pick<MeasuredRow, "widths" | "leastWidths" | "chipWidth" | "beside"> {
  const tags = [...row.querySelectorAll(":scope > :not(.db-drop-more)")];
  const chip = row.querySelector(":scope > .db-drop-more");
  return {
    widths: tags.map(widthOf),
    leastWidths: tags.map((tag, place) => {
      const least = place === 0 ? LEAST_NAME : leastNext;
      return widthOf(tag) - Math.max(0, widthOf(nameIn(tag)) - least);
    }),
    chipWidth: widthOf(chip),
    beside: besideName(row),
  };
}

function besideName(row: HTMLElement): number | null {
  const tag = row.querySelector(":scope > :not(.db-drop-more)");
  return tag && Math.round(widthOf(tag) - widthOf(nameIn(tag)));
}

const nameIn = (tag: Element) => tag.querySelector(":scope > span:not(.picture)");

function widthOf(element: Element | null): number {
  return element?.getBoundingClientRect().width ?? 0;
}
