import { type Board, type BoardNode, KINDS, nodeIdAt } from "../../../shared/catalog/board";

const WORDS = new Map([...KINDS].map(([word, kind]) => [kind, word]));

/** A character's board as the site lists it: the whole grid with its empty cells. */
export function boardAnswer(board: Board, opened: ReadonlySet<number>) {
  const { rows, cols } = board.grid;
  const nodes = new Map(board.nodes.map(node => [node.id, node]));
  const nodeList = Array.from({ length: rows * cols }, (_, i) => {
    const row = Math.floor(i / cols) + 1;
    const col = (i % cols) + 1;
    const nodeId = nodeIdAt(board.id, row, col, cols);
    return {
      boardId: board.id,
      nodeId,
      row,
      col,
      ...cellOf(nodes.get(nodeId)),
      // The start is always open, but the site says 0.
      open: opened.has(nodeId) ? 1 : 0,
    };
  });
  return { nodeList };
}

function cellOf(node: BoardNode | undefined) {
  if (!node) return { type: WORDS.get(null), name: "", grade: "None", effectList: [] };
  const { kind, name, grade, effect } = node;
  const effectList = effect ? effect.split(", ").map(desc => ({ desc })) : [];
  return { type: WORDS.get(kind), name, grade, effectList };
}
