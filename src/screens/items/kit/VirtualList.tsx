import type { ReactNode } from "react";
import { type ListProps, VirtualRows } from "./VirtualRows";

export interface VirtualListProps<Row> extends ListProps<Row> {
  /** From one row to the next, in pixels; 4 of them stay free. */
  readonly pitch?: number;
  /** Draws a row, mostly as a `DbRow`. */
  readonly row: (row: Row) => ReactNode;
  /** The list scrolls with what it stands in, and never moves that. */
  readonly within?: boolean;
}

const ROW_PITCH = 48;

export function VirtualList<Row>({ row, pitch = ROW_PITCH, ...list }: VirtualListProps<Row>) {
  return <VirtualRows draw={row} pitch={pitch} gap={4} {...list} />;
}
