import "./ClassBoards.css";
import { type ReactNode, useDeferredValue, useState } from "react";
import { boardsOfClass } from "../../shared/catalog/all-boards";
import type { Board } from "../../shared/catalog/board";
import type { ClassRecord } from "../../shared/catalog/class-records";
import type { OpenBoards } from "../../shared/daevanion/board-sets";
import { Following } from "../moments/Later";
import { BoardGrid } from "./BoardGrid";
import { BoardPanel } from "./BoardPanel";
import { BoardTabs } from "./BoardTabs";
import { BoardTools } from "./BoardTools";
import { type BoardPreview, openAfter } from "./board-view";
import { nodeShareWords } from "./node-words";
import { type BoardKeeper, useBoardChanges } from "./use-board-changes";

interface ClassBoardsProps {
  readonly owner: Pick<ClassRecord, "id" | "key" | "name">;
  readonly open: OpenBoards;
  /** Where they are kept and changed. */
  readonly keeper: BoardKeeper;
  /** The place of the board in view. */
  readonly at: number;
  readonly onAt: (at: number) => void;
  /** What stands under a board's name. */
  readonly counts?: (board: Board) => string;
  /** Why a board isn't open to the character yet; null when it is. */
  readonly locked?: (board: Board) => string | null;
  readonly preview?: (board: Board) => BoardPreview | null;
  /** Stands above the board in view, and may put other nodes in the place of its own. */
  readonly top?: (
    board: Board,
    replace: (nodeIds: readonly number[], words: string) => void,
  ) => ReactNode;
  /** Stands above the board's tools. */
  readonly panelExtra?: ReactNode;
}

/** A class's six boards, to be opened and closed by hand. */
export function ClassBoards(props: ClassBoardsProps) {
  const { owner, open, keeper, onAt, counts, locked, preview, top, panelExtra } = props;
  const boards = boardsOfClass(owner);
  const [isNodePressed, setNodePressed] = useState(false);
  const changes = useBoardChanges(owner.name, open, {
    ...keeper,
    set(boards, isWhole) {
      setNodePressed(!isWhole);
      keeper.set(boards, isWhole);
    },
  });
  const at = Math.min(props.at, boards.length - 1);
  // The pressed tab shows at once, and its two hundred nodes a moment later.
  const board = boards[useDeferredValue(at)];
  if (!board) return <p>No Daevanion boards are listed for the {owner.name}</p>;
  const idsOf = ({ id }: Board) => open[id] ?? [];
  const nodes = new Set(idsOf(board));
  const plan = preview?.(board) ?? null;
  const isChanged = plan && plan.add.size + plan.refund.size > 0;
  const lockWords = locked?.(board);

  function show(next: number) {
    if (next !== at) onAt(next);
  }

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
        counts={counts ?? (board => nodeShareWords(board, idsOf(board)))}
        locked={locked}
      />
      {top?.(board, (nodeIds, words) =>
        changes.replace({ [board.id]: nodeIds }, `${board.name}: ${words}`),
      )}
      {lockWords && (
        <p className="board-lock">
          {board.name}: {lockWords.toLowerCase()}. The fill leaves it as it is; it can still be
          planned by hand
        </p>
      )}
      <div className="board-body" role="tabpanel" aria-label={board.name}>
        <div className="board-room">
          <Following isPressed={isNodePressed}>
            <BoardGrid
              key={board.id}
              board={board}
              open={nodes}
              onToggle={id => changes.toggle(board, id)}
              preview={plan}
            />
          </Following>
        </div>
        <BoardPanel board={board} open={isChanged ? openAfter(nodes, plan) : nodes} before={nodes}>
          {panelExtra}
          <BoardTools
            key={keeper.name}
            keeper={keeper.name}
            owner={owner}
            board={board}
            open={open}
            changes={changes}
            onShow={target => show(boards.indexOf(target))}
          />
        </BoardPanel>
      </div>
    </div>
  );
}
