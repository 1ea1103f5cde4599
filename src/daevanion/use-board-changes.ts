import { useEffectEvent, useLayoutEffect, useRef } from "react";
import type { Board } from "../../shared/catalog/board";
import type { OpenBoards } from "../../shared/daevanion/board-sets";
import { type Notice, useNotice } from "../moments/use-notice";
import { toggleNode } from "./node-rules";

export interface BoardNotice extends Notice {
  readonly board: Board;
}

type Nodes = readonly number[];
type SetNodes = (boardId: number, nodeIds: Nodes, isWhole: boolean) => void;

/** Changes boards. What changes many nodes at once is told of, and can be undone for a while. */
export function useBoardChanges(setKey: string, open: OpenBoards, onSet: SetNodes) {
  const { notice, say } = useNotice<BoardNotice>();
  // The board's nodes are drawn a moment later than the page: a press on one means what is open now.
  const newest = useRef({ open, onSet });
  useLayoutEffect(() => {
    newest.current = { open, onSet };
  });
  /** By board id, what was chosen on a board before all or nothing of it was opened. */
  const chosen = useRef(new Map<number, { readonly before: Nodes; readonly after: Nodes }>());
  const forget = useEffectEvent(() => {
    say(null);
    chosen.current.clear();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: an undo is for the set that it was made in.
  useLayoutEffect(() => forget(), [setKey]);

  const idsOf = ({ id }: Board) => newest.current.open[id] ?? [];
  const setNodes: SetNodes = (...change) => newest.current.onSet(...change);

  function change(board: Board, after: Nodes, isWhole: boolean, words: string, before: Nodes) {
    setNodes(board.id, after, isWhole);
    say({
      board,
      words: `${board.name}: ${words}`,
      undo() {
        chosen.current.delete(board.id);
        setNodes(board.id, before, isWhole);
      },
    });
  }

  /** What to go back to: "Reset" after "Activate all" isn't to cost what was chosen before both. */
  function lastChosen(board: Board, after: Nodes): Nodes {
    const now = idsOf(board);
    const last = chosen.current.get(board.id);
    const isAsLeft = last?.after.join() === now.join();
    return last && isAsLeft && last.before.join() !== after.join() ? last.before : now;
  }

  return {
    notice,

    /** Opens a node, or closes it with all that hangs on it. */
    toggle(board: Board, nodeId: number) {
      const before = idsOf(board);
      const after = [...toggleNode(board, new Set(before), nodeId)].sort((a, b) => a - b);
      const closed = before.length - after.length;
      chosen.current.delete(board.id);
      if (closed > 1) change(board, after, false, `${closed} nodes closed`, before);
      else setNodes(board.id, after, false);
    },

    /** Opens or closes the whole board. */
    fill(board: Board, after: Nodes, words: string) {
      const before = lastChosen(board, after);
      chosen.current.set(board.id, { before, after });
      change(board, after, true, words, before);
    },

    /** Puts other chosen nodes in the place of these. */
    replace(board: Board, after: Nodes, words: string) {
      const before = lastChosen(board, after);
      chosen.current.delete(board.id);
      change(board, after, true, words, before);
    },
  };
}
