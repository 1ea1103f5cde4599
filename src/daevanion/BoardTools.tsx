import "./BoardTools.css";
import { boardCode } from "../../shared/builds/board-codes";
import type { Board } from "../../shared/catalog/board";
import type { ClassRecord } from "../../shared/catalog/class-records";
import type { OpenBoards } from "../../shared/daevanion/board-sets";
import { keptChoices, useAsFound, useKeptChoice } from "../choices/use-kept-choice";
import { CopyCodeButton } from "../controls/CopyCodeButton";
import { SteadyButton } from "../controls/SteadyButton";
import { LineForm } from "./LineForm";
import { allNodesOf } from "./node-rules";
import { pastedBoards } from "./pasted-boards";
import type { useBoardChanges } from "./use-board-changes";

/** By the keeper's name whether the field for a code is open. */
const isPastingIn = keptChoices(false);

interface BoardToolsProps {
  /** Names the keeper of the boards. */
  readonly keeper: string;
  readonly owner: Pick<ClassRecord, "id" | "key">;
  /** The one in view. */
  readonly board: Board;
  readonly open: OpenBoards;
  readonly changes: ReturnType<typeof useBoardChanges>;
  readonly onShow: (board: Board) => void;
}

/** What can be done with a board as a whole. The shell shows the way back. */
export function BoardTools(props: BoardToolsProps) {
  const { keeper, owner, board, open, changes, onShow } = props;
  const [isPasting, setPasting] = useKeptChoice(isPastingIn(keeper));
  const isFound = useAsFound(isPasting);
  const nodeIds = open[board.id] ?? [];
  const isEmpty = nodeIds.length === 0;

  /** Takes the code of any of the class's boards, or of a whole set. Answers why not, if so. */
  function paste(text: string): string | null {
    const code = pastedBoards(owner, text);
    if ("error" in code) return code.error;
    changes.replace(code.boards, code.words);
    if (!code.boards[board.id]) onShow(code.first);
    return null;
  }

  return (
    <div className="board-tools">
      <SteadyButton
        className="btn btn-s"
        isOff={nodeIds.length === board.nodes.length - 1}
        onClick={() =>
          changes.replace({ [board.id]: allNodesOf(board) }, `${board.name}: every node opened`)
        }
      >
        Activate all
      </SteadyButton>
      <SteadyButton
        className="btn btn-s"
        isOff={isEmpty}
        onClick={() => changes.replace({ [board.id]: [] }, `${board.name}: reset`)}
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
        onClick={() => setPasting(!isPasting)}
      >
        Paste a code
      </button>
      {isPasting && (
        <LineForm
          name={`board code ${keeper}`}
          isFound={isFound}
          label="A board code"
          placeholder="VAEL2BOARD:…"
          submit="Use the code"
          onSubmit={paste}
          onClose={() => setPasting(false)}
          onReopen={() => setPasting(true)}
        />
      )}
    </div>
  );
}
