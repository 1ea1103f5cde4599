import type { ReactNode } from "react";
import { stepThroughRows } from "./row-keys";
import { PlacedRow, useRowStops } from "./row-place";

interface ShortListProps<Row> {
  readonly rows: readonly Row[];
  readonly rowKey: (row: Row) => string | number;
  /** Read out as the list's name. */
  readonly label: string;
  /** Draws a row, as a `DbRow`. */
  readonly row: (row: Row) => ReactNode;
  readonly className?: string;
}

/** A few rows, all of them drawn. */
export function ShortList<Row>({ rows, rowKey, label, row, className }: ShortListProps<Row>) {
  const stops = useRowStops(rows, rows, rows[0], rowKey);
  return (
    // biome-ignore lint/a11y/useSemanticElements: the kit's rows are no list elements.
    <div
      className={className}
      role="list"
      aria-label={label}
      onFocus={stops.onFocus}
      onKeyDown={event => stepThroughRows(event, rows.length)}
    >
      {rows.map((each, place) => (
        <PlacedRow
          key={rowKey(each)}
          place={place + 1}
          total={rows.length}
          isStop={stops.isStop(each)}
        >
          {row(each)}
        </PlacedRow>
      ))}
    </div>
  );
}
