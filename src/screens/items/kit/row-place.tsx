import { createContext, type ReactNode, useContext, useMemo, useState } from "react";

interface RowPlace {
  /** Counted from 1. */
  readonly place: number;
  readonly total: number;
}

const Place = createContext<RowPlace | null>(null);
const IsStop = createContext(true);

interface PlacedRowProps extends RowPlace {
  readonly isStop: boolean;
  readonly children: ReactNode;
}

/** Tells a row where it stands among all of its list, of which only a part is drawn. */
export function PlacedRow({ place, total, isStop, children }: PlacedRowProps) {
  const known = useMemo(() => ({ place, total }), [place, total]);
  return (
    <Place value={known}>
      <IsStop value={isStop}>{children}</IsStop>
    </Place>
  );
}

/** The same for screen readers: attributes of a list item. */
export function useRowPlace() {
  const known = useContext(Place);
  return known && { "aria-posinset": known.place, "aria-setsize": known.total };
}

/**
 * The `tabIndex` of whatever stands in a row and takes the focus. A list is one stop of the Tab key:
 * a single row, and then what stands in it. The arrow keys lead to the others.
 */
export function useRowStop(): 0 | -1 {
  return useContext(IsStop) ? 0 : -1;
}

interface RowStops<Row> {
  readonly isStop: (row: Row) => boolean;
  /** For the list. */
  readonly onFocus: (event: { readonly target: EventTarget }) => void;
}

/** The row that had the focus last is the one that the Tab key comes back to; else the first in sight. */
export function useRowStops<Row>(
  rows: readonly Row[],
  drawn: readonly Row[],
  inSight: Row | undefined,
  rowKey: (row: Row) => string | number,
): RowStops<Row> {
  const [last, setLast] = useState<string | number | null>(null);
  const stop = drawn.find(row => rowKey(row) === last) ?? inSight;
  return {
    isStop: row => row === stop,
    onFocus({ target }) {
      const place = (target as Element).closest("[aria-posinset]")?.getAttribute("aria-posinset");
      const row = rows[Number(place) - 1];
      if (row) setLast(rowKey(row));
    },
  };
}
