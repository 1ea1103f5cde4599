import "./ClassBoards.css";
import { type ReactNode, useState } from "react";
import { boardCode, boardFromCode } from "../../shared/builds/board-codes";
import { boardsOfClass } from "../../shared/catalog/all-boards";
import type { Board } from "../../shared/catalog/board";
import { BUILDS_CATALOG } from "../../shared/catalog/builds-catalog";
import type { ClassRecord } from "../../shared/catalog/class-records";
import type { OpenBoards } from "../../shared/daevanion/board-sets";
import { counted } from "../../shared/number-words";
import { classPageMemory } from "../builds/class-page-memory";
import { CopyCodeButton } from "../controls/CopyCodeButton";
import { SteadyButton } from "../controls/SteadyButton";
import { usePassing } from "../use-passing";
import { BoardGrid } from "./BoardGrid";
import { BoardPanel } from "./BoardPanel";
import { BoardTabs } from "./BoardTabs";
import type { ClassBoardsExtras } from "./board-view";
import { LineForm } from "./LineForm";
import { allNodesOf, toggleNode } from "./node-rules";

interface ClassBoardsProps extends ClassBoardsExtras {
  readonly owner: Pick<ClassRecord, "id" | "key" | "name">;
  /** Names what `open` belongs to. An undo goes when another set is chosen. */
  readonly setId: string;
  readonly open: OpenBoards;
  /** Takes every change: all open nodes of one board, by rising id. */
  readonly onSet: (boardId: number, nodeIds: readonly number[]) => void;
  /** Shows the board that the class's page showed last. */
  readonly remember?: boolean;
  /** Stands above the board in view. */
  readonly top?: (board: Board) => ReactNode;
  /** Called when another board comes into view, or this one's nodes are replaced as a whole. */
  readonly onLeave?: () => void;
}

/** A class's six boards, to be opened and closed by hand. */
export function ClassBoards(props: ClassBoardsProps) {
  return <BoardsOfSet key={`${props.owner.key} ${props.setId}`} {...props} />;
}

const UNDO_MS = 8000;

function BoardsOfSet({
  owner,
  open,
  onSet,
  remember = false,
  top,
  onLeave,
  at: chosenAt,
  onAt,
  onEdit,
  counts,
  locked,
  preview,
  panelExtra,
}: ClassBoardsProps) {
  const boards = boardsOfClass(owner);
  const [ownAt, setOwnAt] = useState(() => {
    const shown = remember ? classPageMemory.board.get(owner.key) : undefined;
    return Math.max(
      0,
      boards.findIndex(board => board.id === shown),
    );
  });
  const [isPasting, setPasting] = useState(false);
  const undo = usePassing<{ board: Board; words: string; before: readonly number[] }>();

  const at = Math.min(chosenAt ?? ownAt, boards.length - 1);
  const board = boards[at];
  if (!board) return <p>No Daevanion boards are listed for the {owner.name}</p>;
  const idsOf = ({ id }: Board) => open[id] ?? [];
  const nodes = new Set(idsOf(board));
  const lockWords = locked?.(board);

  function show(next: number) {
    if (next === at) return;
    onLeave?.();
    setOwnAt(next);
    onAt?.(next);
    if (remember) classPageMemory.board.set(owner.key, (boards[next] as Board).id);
    setPasting(false);
  }

  function change({ id }: Board, nodeIds: Iterable<number>) {
    onEdit?.();
    onSet(
      id,
      [...nodeIds].sort((a, b) => a - b),
    );
  }

  /** Changes the whole board, which can be undone for a while. */
  function replace(target: Board, nodeIds: Iterable<number>, words: string) {
    undo.show({ board: target, words: `${target.name}: ${words}`, before: idsOf(target) }, UNDO_MS);
    change(target, nodeIds);
    onLeave?.();
  }

  /** Takes the code of any of the class's boards. Answers why not, if so. */
  function paste(text: string): string | null {
    const code = boardFromCode(text, owner.key, BUILDS_CATALOG);
    if ("error" in code) return code.error;
    const { boardId, nodeIds } = code;
    const place = boards.findIndex(other => other.id === boardId);
    replace(boards[place] as Board, nodeIds, `${counted(nodeIds.length, "node")} from the code`);
    show(place);
    return null;
  }

  const isWhole = nodes.size === board.nodes.length - 1;
  return (
    <div className="class-boards">
      <BoardTabs
        tabs={boards.map((board, place) => ({
          board,
          n: place + 1,
          open: idsOf(board),
          preview: preview?.(board) ?? null,
        }))}
        at={at}
        onPick={show}
        label={`The ${owner.name}'s Daevanion boards`}
        counts={counts ?? (board => `${idsOf(board).length}/${board.nodes.length - 1}`)}
        locked={locked}
      />
      {top?.(board)}
      {lockWords && (
        <p className="board-lock">
          {board.name}: {lockWords.toLowerCase()}. The fill leaves it as it is; it can still be
          planned by hand
        </p>
      )}
      <div className="board-body" role="tabpanel" aria-label={board.name}>
        <div className="board-room">
          <BoardGrid
            key={board.id}
            board={board}
            open={nodes}
            onToggle={id => change(board, toggleNode(board, nodes, id))}
            preview={preview?.(board)}
          />
        </div>
        <BoardPanel board={board} open={nodes}>
          {panelExtra?.(board)}
          <div className="board-tools">
            <SteadyButton
              className="btn btn-s"
              isOff={isWhole}
              onClick={() => replace(board, allNodesOf(board), "every node opened")}
            >
              Activate all
            </SteadyButton>
            <SteadyButton
              className="btn btn-s"
              isOff={nodes.size === 0}
              onClick={() => replace(board, [], "reset")}
            >
              Reset board
            </SteadyButton>
            <CopyCodeButton
              label="Copy board code"
              title="A code of this board's open nodes, to paste in a chat"
              code={() => boardCode(board.id, idsOf(board))}
            />
            <button
              type="button"
              className="btn btn-s"
              aria-pressed={isPasting}
              aria-expanded={isPasting}
              onClick={() => setPasting(!isPasting)}
            >
              Paste a code
            </button>
            {isPasting && (
              <LineForm
                label="A board code"
                placeholder="VAEL2BOARD:…"
                submit="Use the code"
                onSubmit={paste}
                onClose={() => setPasting(false)}
              />
            )}
          </div>
          <p className="board-undo" role="status">
            {undo.value?.board === board && (
              <>
                {undo.value.words}{" "}
                <button
                  type="button"
                  className="board-undo-link"
                  onClick={() => {
                    if (undo.value) change(board, undo.value.before);
                    undo.clear();
                  }}
                >
                  Undo
                </button>
              </>
            )}
          </p>
        </BoardPanel>
      </div>
    </div>
  );
}
