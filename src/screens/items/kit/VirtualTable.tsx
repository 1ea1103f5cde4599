import type { ReactNode } from "react";
import { VirtualList, type VirtualListProps } from "./VirtualList";

interface VirtualTableProps<Row> extends VirtualListProps<Row> {
  /** A heading for each column; screen readers hear the cells alone. */
  readonly head?: ReactNode;
  /** The columns of the head and of every row, as `grid-template-columns` has them. */
  readonly cols?: string;
  /** For a table whose stylesheet sets `--dbx-cols`, so that it can change with the room. */
  readonly className?: string;
}

/** A list in columns. */
export function VirtualTable<Row>({ head, cols, className = "", ...list }: VirtualTableProps<Row>) {
  return (
    <div
      className={`db-table ${className}`}
      style={cols ? { "--dbx-cols": cols } : undefined}
      data-within={list.within || undefined}
    >
      {head && (
        <div className="db-table-head" aria-hidden="true">
          {head}
        </div>
      )}
      <VirtualList {...list} />
    </div>
  );
}
