import type { Board, BoardNode } from "./board";

/** Finding a board's nodes takes constant time: each click and each settings read does it often. */
interface Places {
  readonly byPosition: ReadonlyMap<number, BoardNode>;
  readonly byId: ReadonlyMap<number, BoardNode>;
}

const indexes = new WeakMap<Board, Places>();

export function placesOf(board: Board): Places {
  let places = indexes.get(board);
  if (!places) {
    places = {
      byPosition: new Map(board.nodes.map(node => [positionKey(node.row, node.col), node])),
      byId: new Map(board.nodes.map(node => [node.id, node])),
    };
    indexes.set(board, places);
  }
  return places;
}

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
  const open = new Set(openIds);
  open.delete(start.id);
  return joined(board, start, open).length === open.size;
}

/** The valid opened set in anything sent: what isn't joined to the start is cut off. */
export function openSetOf(board: Board, sent: unknown): number[] {
  const start = startOf(board);
  if (!start || !Array.isArray(sent)) return [];
  const open = new Set<number>(sent.filter(id => placesOf(board).byId.has(id)));
  open.delete(start.id);
  return joined(board, start, open).sort((a, b) => a - b);
}

/** The open nodes that a walk from the start meets. */
function joined(board: Board, start: BoardNode, open: ReadonlySet<number>): number[] {
  const met = new Set([start.id]);
  for (const id of met) {
    for (const next of neighbours(board, id)) if (open.has(next.id)) met.add(next.id);
  }
  met.delete(start.id);
  return [...met];
}

function positionKey(row: number, col: number): number {
  return row * 1000 + col;
}
