import { useLayoutEffect, useRef } from "react";
import type { Board } from "../../shared/catalog/board";
import type { OpenBoards } from "../../shared/daevanion/board-sets";
import { dropWaysBack, leaveWayBack } from "../moments/ways-back";
import { toggleNode } from "./node-rules";
import { shortName } from "./short-name";

type Nodes = readonly number[];
const NO_NODES: Nodes = [];

/** Where a set of boards is kept. */
export interface BoardKeeper {
  /** Names the set among all; a build's by the address of its editor. */
  readonly name: string;
  /** What the player calls it. */
  readonly title: string;
  /**
   * The open nodes of its boards after the last change; undefined before the first one, and once the
   * set is gone.
   */
  readonly now: () => OpenBoards | undefined;
  /**
   * Takes every change: all open nodes of some boards, by rising id. `isWhole` when they replace a board's
   * as a whole. An undo calls it later, also from another tab.
   */
  readonly set: (boards: OpenBoards, isWhole: boolean) => void;
}

interface BoardsChange {
  /** The class's name. */
  readonly owner: string;
  readonly keeper: BoardKeeper;
  /** What is open before the keeper's first change. */
  readonly open: OpenBoards;
  /** The new open nodes of those boards that change. */
  readonly boards: OpenBoards;
  readonly words: string;
  /** The words name the set themselves. */
  readonly isNamed?: boolean;
  readonly isWhole?: boolean;
}

/** Puts other nodes in the place of those that are open, and leaves one way back to them. */
export function replaceBoards(change: BoardsChange): void {
  const { owner, keeper, open, boards, words, isNamed = false, isWhole = true } = change;
  const { name, title, now, set } = keeper;
  const ids = Object.keys(boards);
  const changedOf = (all: OpenBoards) =>
    Object.fromEntries(ids.map(id => [id, all[id] ?? NO_NODES]));
  const before = changedOf(now() ?? open);
  set(boards, isWhole);
  leaveWayBack({
    words,
    // A class has several sets and builds, and each of them the same boards.
    owner: isNamed ? owner : `${owner}, ${shortName(title)}`,
    keeper: name,
    part() {
      const all = now();
      return all && changedOf(all);
    },
    undo: () => set(before, isWhole),
  });
}

/** Drops a set's ways back once it is saved or given up. The next new build has the same name, and other nodes. */
export function endBoardChanges(keeper: string): void {
  dropWaysBack(way => way.keeper === keeper);
}

/** Changes boards. What changes many nodes at once leaves a way back. */
export function useBoardChanges(owner: string, open: OpenBoards, keeper: BoardKeeper) {
  // The board's nodes are drawn a moment later than the page: a press on one means what is open now.
  const newest = useRef({ open, keeper });
  useLayoutEffect(() => {
    newest.current = { open, keeper };
  });
  const replace = (boards: OpenBoards, words: string, isWhole = true) =>
    replaceBoards({ owner, ...newest.current, boards, words, isWhole });

  return {
    /** Opens a node, or closes it with all that hangs on it. */
    toggle(board: Board, nodeId: number) {
      const { open, keeper } = newest.current;
      const before = (keeper.now() ?? open)[board.id] ?? NO_NODES;
      const after = [...toggleNode(board, new Set(before), nodeId)].sort((a, b) => a - b);
      const closed = before.length - after.length;
      const boards = { [board.id]: after };
      if (closed > 1) replace(boards, `${board.name}: ${closed} nodes closed`, false);
      else keeper.set(boards, false);
    },

    /** Puts other nodes in the place of all that are open on some boards. */
    replace: (boards: OpenBoards, words: string) => replace(boards, words),
  };
}
