import type { Board, BoardNode } from "../../shared/catalog/board";
import { neighbours, nodeOf, startOf } from "../../shared/daevanion/open-set";
import type { OpenNodes } from "./node-rules";

/** The square part of the grid that is drawn. A node stands in its row less `row0`, counted from 1. */
export interface BoardFrame {
  readonly size: number;
  readonly row0: number;
  readonly col0: number;
}

/** As small as the nodes allow with the start in the middle. */
export function boardFrame(board: Board): BoardFrame {
  const start = startOf(board);
  if (!start) return { size: Math.max(board.grid.rows, board.grid.cols), row0: 0, col0: 0 };
  const reach = Math.max(
    ...board.nodes.map(({ row, col }) =>
      Math.max(Math.abs(row - start.row), Math.abs(col - start.col)),
    ),
  );
  return { size: 2 * reach + 1, row0: start.row - reach - 1, col0: start.col - reach - 1 };
}

/** Between two open nodes, from an open to a closed one, or between closed ones. */
export type LinkState = "on" | "half" | "off";

/** A line between two neighbours, from the middle of one cell to that of the other. */
export interface BoardLink {
  readonly a: number;
  readonly b: number;
  readonly x1: number;
  readonly y1: number;
  readonly x2: number;
  readonly y2: number;
  readonly state: LinkState;
}

/** The lit ones last, so that they are drawn on top. */
export function boardLinks(board: Board, open: OpenNodes): BoardLink[] {
  const isLit = (node: BoardNode) => node.kind === "start" || open.has(node.id);
  const links = board.nodes.flatMap(node =>
    neighbours(board, node.id)
      // Up and left are the same lines from the other end.
      .filter(near => near.id > node.id)
      .map(near => {
        const lit = [node, near].filter(isLit).length;
        return {
          a: node.id,
          b: near.id,
          x1: node.col - 0.5,
          y1: node.row - 0.5,
          x2: near.col - 0.5,
          y2: near.row - 0.5,
          state: (["off", "half", "on"] as const)[lit] as LinkState,
        };
      }),
  );
  return (["off", "half", "on"] as const).flatMap(state =>
    links.filter(link => link.state === state),
  );
}

const DIRECTIONS = { up: [-1, 0], down: [1, 0], left: [0, -1], right: [0, 1] } as const;
export type Direction = keyof typeof DIRECTIONS;

/** Where an arrow key leads from a node: straight on if it can, and never past the last one. */
export function nodeInDirection(board: Board, id: number, direction: Direction): number {
  const from = nodeOf(board, id) ?? startOf(board);
  if (!from) return id;
  const [rowStep, colStep] = DIRECTIONS[direction];
  const ahead = board.nodes
    .map(node => {
      const [rows, cols] = [node.row - from.row, node.col - from.col];
      const along = rows * rowStep + cols * colStep;
      return { id: node.id, along, off: Math.abs(rowStep === 0 ? rows : cols) };
    })
    .filter(({ along }) => along > 0)
    .sort((a, b) => a.off - b.off || a.along - b.along);
  return ahead[0]?.id ?? from.id;
}
