import { type Board, type BoardNode, nodeCost, nodeSetCost } from "../../shared/catalog/board";
import { counted } from "../../shared/words/numbers";
import { cascadeOf, type NodeState, type OpenNodes, pathToNode } from "./node-rules";

export function nodeTitle({ kind, name, skill }: BoardNode): string {
  if (kind === "start") return `${name.replace(/ - Start$/, "")} · the start`;
  return skill?.name ?? name;
}

export function nodeKindLine({ kind, grade }: BoardNode): string {
  if (kind === "start") return "The board's start, always open";
  return `${kind === "skill" ? "Skill level" : "Stat"} · ${grade}`;
}

export function nodeCostWords(node: BoardNode): string {
  if (node.kind === "start") return "Free · the start";
  return `${counted(nodeCost(node), "point")} · ${node.grade}`;
}

/** What the open nodes of a board cost of all: "112 / 134". */
export function costShareWords(board: Board, open: Iterable<number>): string {
  return `${nodeSetCost(board, open)} / ${nodeSetCost(board)}`;
}

/** How many nodes of a board are open: "33/88". The start always is, and doesn't count. */
export function nodeShareWords(board: Board, open: readonly number[]): string {
  return `${open.length}/${board.nodes.length - 1}`;
}

interface StateWords {
  readonly word: string;
  readonly more: string | null;
}

/** Whether a node is open, and what a click would do or needs first. */
export function nodeStateWords(
  node: BoardNode,
  state: NodeState,
  isEditable: boolean,
  board: Board,
  open: OpenNodes,
): StateWords {
  if (node.kind === "start") return { word: "Always open", more: "Every path starts here" };
  if (!isEditable) {
    return { word: state === "open" ? "Open in this build" : "Not in this build", more: null };
  }
  switch (state) {
    case "open": {
      const hanging = cascadeOf(board, open, node.id).length;
      const more = hanging
        ? `Closing it closes ${counted(hanging, "more node")} that ${hanging === 1 ? "hangs" : "hang"} on it`
        : "Click to close it";
      return { word: "Open", more };
    }
    case "next":
      return { word: "Closed", more: "Click to open it" };
    case "far": {
      const [first, ...others] = pathToNode(board, open, node.id);
      if (!first) return { word: "Closed", more: null };
      const away = others.length > 0 ? ` · ${others.length + 1} nodes away` : "";
      return { word: "Closed", more: `Needs ${nodeTitle(first)} first${away}` };
    }
  }
}
