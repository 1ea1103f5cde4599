import "./BoardTools.css";
import { useState } from "react";
import { boardCode, boardFromCode } from "../../shared/builds/board-codes";
import { boardsOfClass } from "../../shared/catalog/all-boards";
import type { Board } from "../../shared/catalog/board";
import { BUILDS_CATALOG } from "../../shared/catalog/builds-catalog";
import type { ClassRecord } from "../../shared/catalog/class-records";
import type { OpenBoards } from "../../shared/daevanion/board-sets";
import { counted } from "../../shared/words/numbers";
import { CopyCodeButton } from "../controls/CopyCodeButton";
import { firstPress } from "../controls/first-press";
import { SteadyButton } from "../controls/SteadyButton";
import { takeWayBack } from "../moments/ways-back";
import { LineForm } from "./LineForm";
import { allNodesOf } from "./node-rules";
import type { useBoardChanges } from "./use-board-changes";

interface BoardToolsProps {
  readonly owner: Pick<ClassRecord, "id" | "key">;
  /** The one in view. */
  readonly board: Board;
  readonly open: OpenBoards;
  readonly changes: ReturnType<typeof useBoardChanges>;
  readonly onShow: (board: Board) => void;
}

/** What can be done with a board as a whole. It can be undone until the board is changed again. */
export function BoardTools({ owner, board, open, changes, onShow }: BoardToolsProps) {
  const [pastingAt, setPastingAt] = useState<Board | null>(null);
  const way = changes.wayBackOf(board);
  const isPasting = pastingAt === board;
  // The next board begins without the field, and so does this one on the way back.
  if (pastingAt && !isPasting) setPastingAt(null);
  const nodeIds = open[board.id] ?? [];
  const isEmpty = nodeIds.length === 0;

  /** Takes the code of any of the class's boards. Answers why not, if so. */
  function paste(text: string): string | null {
    const code = boardFromCode(text, owner.key, BUILDS_CATALOG);
    if ("error" in code) return code.error;
    const { boardId, nodeIds } = code;
    const target = boardsOfClass(owner).find(({ id }) => id === boardId) as Board;
    changes.replace(target, nodeIds, `${counted(nodeIds.length, "node")} from the code`);
    onShow(target);
    return null;
  }

  return (
    <div className="board-steps">
      <div className="board-tools">
        <SteadyButton
          className="btn btn-s"
          isOff={nodeIds.length === board.nodes.length - 1}
          onClick={() => changes.replace(board, allNodesOf(board), "every node opened")}
        >
          Activate all
        </SteadyButton>
        <SteadyButton
          className="btn btn-s"
          isOff={isEmpty}
          onClick={() => changes.replace(board, [], "reset")}
        >
          Reset board
        </SteadyButton>
        {isEmpty ? (
          <SteadyButton className="btn btn-s" isOff title="The board has no open node to share">
            Copy board code
          </SteadyButton>
        ) : (
          <CopyCodeButton
            label="Copy board code"
            title="A code of this board's open nodes, to paste in a chat"
            code={() => boardCode(board.id, nodeIds)}
          />
        )}
        <button
          type="button"
          className="btn btn-s"
          aria-pressed={isPasting}
          aria-expanded={isPasting}
          onClick={() => setPastingAt(isPasting ? null : board)}
        >
          Paste a code
        </button>
        {isPasting && (
          <LineForm
            label="A board code"
            placeholder="VAEL2BOARD:…"
            submit="Use the code"
            onSubmit={paste}
            onClose={() => setPastingAt(null)}
          />
        )}
      </div>
      <p className="board-undo">
        {way && (
          <>
            {way.words}{" "}
            <button
              type="button"
              className="board-undo-link"
              onClick={firstPress(() => takeWayBack(way))}
            >
              Undo
            </button>
          </>
        )}
      </p>
    </div>
  );
}
