import type { Board } from "../../catalog/board";
import { remembered } from "../../remembered";
import { neighbours, startOf } from "../open-set";

/** A board's nodes by their places in its list. */
export interface BoardGraph {
  /** The start's place. */
  readonly root: number;
  /** For each node the places of those above, right of, below and left of it. */
  readonly near: readonly (readonly number[])[];
}

/** Null for a board without a start. */
export const graphOf = remembered((board: Board): BoardGraph | null => {
  const root = board.nodes.indexOf(startOf(board) as never);
  const places = new Map(board.nodes.map((node, place) => [node.id, place]));
  const near = board.nodes.map(({ id }) =>
    neighbours(board, id).map(node => places.get(node.id) as number),
  );
  return root < 0 ? null : { root, near };
});

/** A node's number on the grid, from 1, row by row. */
export function cellOf({ grid }: Board, { row, col }: { row: number; col: number }): number {
  return (row - 1) * grid.cols + col;
}

/** What boards have in common that differ only in what their nodes give and cost. */
export const layoutTextOf = remembered((board: Board): string => {
  const { grid, start, nodes } = board;
  const cells = nodes.map(node => cellOf(board, node));
  const edges = cells.flatMap((cell, place) =>
    (graphOf(board)?.near[place] ?? [])
      .map(near => cells[near] as number)
      .filter(near => near > cell)
      .map(near => `${cell}-${near}`),
  );
  // As texts, not by number: the signatures of the shipped layouts were made that way.
  edges.sort();
  return [
    "daevanion layout",
    `${grid.rows}x${grid.cols}`,
    `start ${start.row},${start.col}`,
    `cells ${cells.join(",")}`,
    `edges ${edges.join(",")}`,
  ].join("|");
});

export function layoutSignatureOf(board: Board): string {
  return `v1-${fnv1a64(layoutTextOf(board))}`;
}

function fnv1a64(text: string): string {
  let hash = 0xcbf29ce484222325n;
  for (let index = 0; index < text.length; index++) {
    hash = BigInt.asUintN(64, (hash ^ BigInt(text.charCodeAt(index))) * 0x100000001b3n);
  }
  return hash.toString(16).padStart(16, "0");
}
