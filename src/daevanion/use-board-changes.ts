import { useLayoutEffect, useRef } from "react";
import type { Board } from "../../shared/catalog/board";
import type { OpenBoards } from "../../shared/daevanion/board-sets";
import { leaveWayBack, type OpenWay, useWaysBack } from "../moments/ways-back";
import { toggleNode } from "./node-rules";

type Nodes = readonly number[];
const NO_NODES: Nodes = [];

/** Where a set of boards is kept. */
export interface BoardKeeper {
  /** Names the set among all, a build's as well. */
  readonly name: string;
  /**
   * The open nodes of its boards after the last change; undefined before the first one, and once the
   * set is gone.
   */
  readonly now: () => OpenBoards | undefined;
  /**
   * Takes every change: all open nodes of one board, by rising id. `isWhole` when they replace the board's
   * as a whole. An undo calls it later, also from another tab.
   */
  readonly set: (boardId: number, nodeIds: Nodes, isWhole: boolean) => void;
}

/** Changes boards. What changes many nodes at once leaves a way back. */
export function useBoardChanges(owner: string, open: OpenBoards, keeper: BoardKeeper) {
  const ways = useWaysBack();
  // The board's nodes are drawn a moment later than the page: a press on one means what is open now.
  const newest = useRef({ open, keeper });
  useLayoutEffect(() => {
    newest.current = { open, keeper };
  });
  const placeOf = ({ id }: Board) => `board ${id} of ${keeper.name}`;
  const idsOf = ({ id }: Board) => {
    const { open, keeper } = newest.current;
    return (keeper.now() ?? open)[id] ?? NO_NODES;
  };

  function replace(board: Board, after: Nodes, words: string, isWhole = true) {
    const { now, set } = newest.current.keeper;
    const before = idsOf(board);
    set(board.id, after, isWhole);
    leaveWayBack({
      words: `${board.name}: ${words}`,
      owner,
      place: placeOf(board),
      part() {
        const open = now();
        return open && (open[board.id] ?? NO_NODES);
      },
      undo: () => set(board.id, before, isWhole),
    });
  }

  return {
    /** The way back to what was open on a board before its last change. */
    wayBackOf: (board: Board): OpenWay | null =>
      ways.find(({ place }) => place === placeOf(board)) ?? null,

    /** Opens a node, or closes it with all that hangs on it. */
    toggle(board: Board, nodeId: number) {
      const before = idsOf(board);
      const after = [...toggleNode(board, new Set(before), nodeId)].sort((a, b) => a - b);
      const closed = before.length - after.length;
      if (closed > 1) replace(board, after, `${closed} nodes closed`, false);
      else newest.current.keeper.set(board.id, after, false);
    },

    /** Puts other nodes in the place of all that are open. */
    replace: (board: Board, after: Nodes, words: string) => replace(board, after, words),
  };
}
