import type { Board, BoardNode } from "../../shared/catalog/board";
import { joinedToStart, neighbours, nodeOf, startOf } from "../../shared/daevanion/open-set";

/** The open nodes of a board, never with the start among them. */
export type OpenNodes = ReadonlySet<number>;

/** Open, one click from it, or out of reach. The start is always open. */
export type NodeState = "open" | "next" | "far";

export function nodeStates(board: Board, open: OpenNodes): Map<number, NodeState> {
  return new Map(board.nodes.map(node => [node.id, stateOf(board, open, node)]));
}

function stateOf(board: Board, open: OpenNodes, node: BoardNode): NodeState {
  if (node.kind === "start" || open.has(node.id)) return "open";
  return isNext(board, open, node.id) ? "next" : "far";
}

/** Whether a click can open the node. */
function isNext(board: Board, open: OpenNodes, id: number): boolean {
  const startId = startOf(board)?.id;
  if (id === startId || open.has(id)) return false;
  return neighbours(board, id).some(near => near.id === startId || open.has(near.id));
}

/** Closes an open node with all that hangs on it, opens one that can be, and leaves any other. */
export function toggleNode(board: Board, open: OpenNodes, id: number): OpenNodes {
  if (open.has(id)) return closeNode(board, open, id);
  return isNext(board, open, id) ? new Set(open).add(id) : open;
}

function closeNode(board: Board, open: OpenNodes, id: number): OpenNodes {
  const left = joinedToStart(board, new Set([...open].filter(other => other !== id)));
  return new Set([...open].filter(other => left.has(other)));
}

/** The open nodes that would close along with this one. */
export function cascadeOf(board: Board, open: OpenNodes, id: number): number[] {
  if (!open.has(id)) return [];
  const left = closeNode(board, open, id);
  return [...open].filter(other => other !== id && !left.has(other));
}

/** By rising id. */
export function allNodesOf(board: Board): number[] {
  return board.nodes
    .filter(node => node.kind !== "start")
    .map(node => node.id)
    .sort((a, b) => a - b);
}

/** A shortest way from the open nodes to one out of reach, which comes last. */
export function pathToNode(board: Board, open: OpenNodes, id: number): BoardNode[] {
  if (open.has(id) || isNext(board, open, id)) return [];
  const cameFrom = new Map<number, number | null>();
  for (const joined of joinedToStart(board, open)) cameFrom.set(joined, null);
  // Goes on over the nodes that it adds.
  for (const from of cameFrom.keys()) {
    if (from === id) break;
    for (const near of neighbours(board, from)) {
      if (!cameFrom.has(near.id)) cameFrom.set(near.id, from);
    }
  }
  const path: BoardNode[] = [];
  let at = id;
  for (let from = cameFrom.get(at); from != null; from = cameFrom.get(at)) {
    path.unshift(nodeOf(board, at) as BoardNode);
    at = from;
  }
  return path;
}
