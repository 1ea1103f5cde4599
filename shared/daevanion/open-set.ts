import type { Board, BoardNode } from "../catalog/board";
import { remembered } from "../remembered";

/** Finding a board's nodes takes constant time: each click and each settings read does it often. */
interface Places {
  readonly byPosition: ReadonlyMap<number, BoardNode>;
  readonly byId: ReadonlyMap<number, BoardNode>;
}

const placesOf = remembered(
  (board: Board): Places => ({
    byPosition: new Map(board.nodes.map(node => [positionKey(node.row, node.col), node])),
    byId: new Map(board.nodes.map(node => [node.id, node])),
  }),
);

export function nodeOf(board: Board, nodeId: number): BoardNode | undefined {
  return placesOf(board).byId.get(nodeId);
}

export function startOf(board: Board): BoardNode | undefined {
  return placesOf(board).byPosition.get(positionKey(board.start.row, board.start.col));
}

/** The nodes above, right of, below and left of a node. */
export function neighbours(board: Board, nodeId: number): BoardNode[] {
  const { byId, byPosition } = placesOf(board);
  const node = byId.get(nodeId);
  if (!node) return [];
  const { row, col } = node;
  return [
    positionKey(row - 1, col),
    positionKey(row, col + 1),
    positionKey(row + 1, col),
    positionKey(row, col - 1),
  ].flatMap(key => byPosition.get(key) ?? []);
}

/** Whether the nodes are all on the board and joined to its start. */
export function reachable(board: Board, openIds: Iterable<number>): boolean {
  const start = startOf(board);
  if (!start) return false;
  const open = new Set(openIds).add(start.id);
  return joinedToStart(board, open).size === open.size;
}

/** The valid opened set in anything sent: what isn't joined to the start is cut off. */
export function openSetOf(board: Board, sent: unknown): number[] {
  if (!Array.isArray(sent)) return [];
  const joined = joinedToStart(board, new Set(sent));
  return [...joined].slice(1).sort((a, b) => a - b);
}

/**
 * The start and the open nodes that a walk from it meets, in the walk's order: on from the
 * node met last. Nothing on a board without a start.
 */
export function joinedToStart(board: Board, open: ReadonlySet<unknown>): Set<number> {
  const start = startOf(board);
  const joined = new Set<number>();
  const waiting: number[] = [];
  const meet = (id: number) => {
    joined.add(id);
    waiting.push(id);
  };
  if (start) meet(start.id);
  for (let id = waiting.pop(); id !== undefined; id = waiting.pop()) {
    for (const next of neighbours(board, id)) {
      if (open.has(next.id) && !joined.has(next.id)) meet(next.id);
    }
  }
  return joined;
}

function positionKey(row: number, col: number): number {
  return row * 1000 + col;
}
