import { boardsFromCode } from "../../shared/builds/board-codes";
import { boardsOfClass } from "../../shared/catalog/all-boards";
import type { Board } from "../../shared/catalog/board";
import { BUILDS_CATALOG } from "../../shared/catalog/builds-catalog";
import type { ClassRecord } from "../../shared/catalog/class-records";
import type { OpenBoards } from "../../shared/daevanion/board-sets";
import { counted } from "../../shared/words/numbers";

interface PastedBoards {
  readonly boards: OpenBoards;
  /** Null for the code of a single board. */
  readonly setName: string | null;
  /** The first of them. */
  readonly first: Board;
  /** What they bring, for a notice. */
  readonly words: string;
}

/** Reads the code of one of the class's boards or of a whole set. */
export function pastedBoards(
  owner: Pick<ClassRecord, "id" | "key">,
  text: string,
): PastedBoards | { readonly error: string } {
  const code = boardsFromCode(text, owner.key, BUILDS_CATALOG);
  if ("error" in code) return code;
  const { boards } = code;
  const [first, ...others] = boardsOfClass(owner).filter(({ id }) => boards[id]) as [
    Board,
    ...Board[],
  ];
  const words =
    others.length === 0
      ? `${first.name}: ${counted(boards[first.id]?.length ?? 0, "node")} from the code`
      : `${counted(others.length + 1, "board")} from the code`;
  return { ...code, first, words };
}
