import type { PatchBoard } from "./boards";
import type { PatchNotesCopy } from "./copy";
import type { Publisher } from "./publisher";
import { said } from "./request-line";
import { type BoardRead, readBoard, resting } from "./walk";

/** How much is read: what is due, also boards that rest, or all their older pages along with them. */
export type Reach = "due" | "newest" | "older";

export interface ReadDoors {
  readonly publisher: Publisher;
  readonly now: () => number;
  readonly log: (line: string) => void;
}

interface FailedBoard {
  readonly board: PatchBoard;
  readonly reason: string;
}

interface BoardReads {
  readonly reads: readonly BoardRead[];
  /** Boards whose newest page could not be read. */
  readonly failed: readonly FailedBoard[];
}

/** Reads the boards side by side: of several that keep silent, only one is waited for. */
export async function readBoards(
  boards: readonly PatchBoard[],
  reach: Reach,
  copy: PatchNotesCopy | null,
  { publisher, now: clock, log }: ReadDoors,
): Promise<BoardReads> {
  const now = clock();
  const reads: BoardRead[] = [];
  const failed: FailedBoard[] = [];
  const read = async (board: PatchBoard) => {
    const walk = copy?.paging[board.alias] ?? null;
    if (reach === "due" && resting(board, walk, now)) return;
    const kept = copy?.articles.filter(post => post.board === board.board) ?? [];
    try {
      reads.push(
        await readBoard(board, {
          ...{ walk, now, older: reach === "older" },
          known: new Set(kept.map(({ id }) => id)),
          page: (board, cursor) => publisher.page(board, cursor),
          missed: error =>
            log(
              `${board.alias}: an older page not read, the walk goes on from it at the next read: ${said(error)}`,
            ),
        }),
      );
    } catch (error) {
      failed.push({ board, reason: said(error) });
    }
  };
  await Promise.all(boards.map(read));
  // In the order of the boards, whichever answered first.
  const place = (it: { readonly board: PatchBoard }) => boards.indexOf(it.board);
  return {
    reads: reads.sort((a, b) => place(a) - place(b)),
    failed: failed.sort((a, b) => place(a) - place(b)),
  };
}
