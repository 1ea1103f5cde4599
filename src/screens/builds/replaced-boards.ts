import type { OpenBoards } from "../../../shared/daevanion/board-sets";
import { keptChoice, useKeptChoice } from "../../choices/use-kept-choice";

/** A board of the user's own, whose place a build's took. */
interface ReplacedBoard {
  readonly setId: string;
  readonly boardId: number;
  readonly buildId: string;
  /** The build's name. */
  readonly name: string;
  /** The user's open nodes. */
  readonly before: readonly number[];
  /** The build's. */
  readonly after: readonly number[];
}

/** They can come back until the program ends: the way back to the build isn't to cost them. */
const REPLACED_BOARDS = keptChoice<readonly ReplacedBoard[]>([]);

/** Called when a build's board is tried. */
export function keepReplaced(next: ReplacedBoard): void {
  if (next.before.length === 0 || next.before.join() === next.after.join()) return;
  const boards = REPLACED_BOARDS.now();
  const last = boards.find(
    ({ setId, boardId }) => setId === next.setId && boardId === next.boardId,
  );
  // One build after another was tried: what comes back is the user's own, not the last build's.
  const isSameTrial = last?.after.join() === next.before.join();
  const kept = last && isSameTrial ? { ...next, before: last.before } : next;
  REPLACED_BOARDS.choose([...boards.filter(board => board !== last), kept]);
}

/** Those of the set that is open. */
export function useReplacedBoards(setId: string, open: OpenBoards) {
  const [boards, choose] = useKeptChoice(REPLACED_BOARDS);
  const isBack = ({ boardId, before }: ReplacedBoard) => before.join() === open[boardId]?.join();
  const boardAt = (id: number) =>
    boards.find(board => board.setId === setId && board.boardId === id);
  return {
    /** The one that can come back. */
    replacedAt(boardId: number): ReplacedBoard | null {
      const board = boardAt(boardId);
      return board && !isBack(board) ? board : null;
    },
    /** Called when single nodes change: whoever goes on with his own board has it back for good. */
    goOn(boardId: number) {
      const board = boardAt(boardId);
      if (board && isBack(board)) choose(boards.filter(other => other !== board));
    },
  };
}
