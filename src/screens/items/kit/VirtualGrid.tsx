import type { ReactNode } from "react";
import { type ListProps, VirtualRows } from "./VirtualRows";

const GAP = 10;

interface VirtualGridProps<Row> extends ListProps<Row> {
  /** Of a tile, in pixels: as many stand side by side as have room. */
  readonly minWidth: number;
  readonly height: number;
  /** Draws a tile, mostly as a `DbTile`. */
  readonly card: (row: Row) => ReactNode;
}

/** Tiles of one size. */
export function VirtualGrid<Row>({ card, height, ...list }: VirtualGridProps<Row>) {
  return <VirtualRows draw={card} pitch={height + GAP} gap={GAP} overscan={3} {...list} />;
}
