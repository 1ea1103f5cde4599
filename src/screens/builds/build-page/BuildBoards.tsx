import "./BuildBoards.css";
import { useDeferredValue, useState } from "react";
import { useNavigate } from "react-router";
import type { BuildView } from "../../../../shared/builds/build-view";
import { boardsOfClass } from "../../../../shared/catalog/all-boards";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { FIRST_SET } from "../../../../shared/daevanion/board-sets";
import { counted } from "../../../../shared/words/numbers";
import { classPath } from "../../../builds/routes";
import { keptChoices, useKeptChoice } from "../../../choices/use-kept-choice";
import { KeepButton } from "../../../controls/Question";
import { BoardGrid } from "../../../daevanion/BoardGrid";
import { BoardPanel } from "../../../daevanion/BoardPanel";
import { BoardTabs } from "../../../daevanion/BoardTabs";
import { keptSet, useDaevanion } from "../../../daevanion/daevanion-store";
import { nodeShareWords } from "../../../daevanion/node-words";
import { buildBoards, type OpenBoard } from "../build-skills";
import { CLASS_PAGE_VIEW, shownBoardOf, TRIED_BOARD } from "../class-page-memory";
import { keepReplaced } from "../replaced-boards";
import { SectionHeading } from "../SectionHeading";
import { useBoardSet } from "../use-board-set";

interface BuildBoardsProps {
  readonly build: BuildView;
  readonly owner: ClassRecord;
}

/** By the build's id the place of the board shown last. */
const shownPlaceOf = keptChoices(0);

/** The boards that a build fills, to be looked at and tried. */
export function BuildBoards({ build, owner }: BuildBoardsProps) {
  const boards = boardsOfClass(owner);
  const filled = buildBoards(build, boards);
  const [chosen, setChosen] = useKeptChoice(shownPlaceOf(build.id));
  const at = Math.min(chosen, filled.length - 1);
  // The pressed tab shows at once, and its two hundred nodes a moment later.
  const shown = filled[Math.min(useDeferredValue(at), filled.length - 1)];
  const { origin, top } = build;
  if (!shown) {
    return (
      <section>
        <SectionHeading title="Daevanion" />
        <p className="bl-missing">
          {origin === "top" ? "Not in the data" : "This build fills no Daevanion board"}
        </p>
      </section>
    );
  }
  const { board } = shown;
  const open = new Set(shown.open);
  const who = `top ${owner.name}s`;
  const bridges = new Set(top?.bridges);
  const openOf = (id: number) => filled.find(({ board }) => board.id === id)?.open ?? [];
  return (
    <section>
      <SectionHeading
        title="Daevanion"
        aside={
          origin === "top"
            ? "The nodes at least half the top players took"
            : "A tab a board it fills"
        }
      />
      <div className="card bl-boards">
        <BoardTabs
          tabs={filled.map(({ board, open }) => ({ board, n: boards.indexOf(board) + 1, open }))}
          at={at}
          onPick={setChosen}
          label="The boards this build fills"
          counts={board => nodeShareWords(board, openOf(board.id))}
          of={boards.length}
        />
        <div key={board.id} className="board-body bl-board" role="tabpanel" aria-label={board.name}>
          <BoardGrid
            board={board}
            open={open}
            onToggle={null}
            notes={top ? { rates: top.nodeRates, who, bridges } : undefined}
          />
          <BoardPanel board={board} open={open}>
            <div className="bl-try">
              <TryBoard build={build} owner={owner} board={shown} />
              {shown.open.some(id => bridges.has(id)) && (
                <p>
                  The nodes most {who} took, joined to the start by the ones most of the rest took
                </p>
              )}
            </div>
          </BoardPanel>
        </div>
      </div>
    </section>
  );
}

interface TryBoardProps extends BuildBoardsProps {
  readonly board: OpenBoard;
}

/** Copies a board into the user's own set, and shows it there. */
function TryBoard({ build, owner, board: { board, open } }: TryBoardProps) {
  const navigate = useNavigate();
  const [isAsked, setAsked] = useState(false);
  const isReady = useDaevanion().status !== "loading";
  const { set, setId, open: mine } = useBoardSet(owner.key);
  const own = mine[board.id] ?? [];
  const isSame = own.join() === open.join();

  function tryIt() {
    if (own.length > 0 && !isSame && !isAsked) {
      setAsked(true);
      return;
    }
    keepReplaced({
      ...{ setId, boardId: board.id, buildId: build.id, name: build.name },
      ...{ before: own, after: open },
    });
    keptSet(owner.key, setId).set({ [board.id]: open }, true);
    shownBoardOf(owner.key).choose(board.id);
    CLASS_PAGE_VIEW.choose("daevanion");
    TRIED_BOARD.choose({
      classKey: owner.key,
      boardId: board.id,
      buildId: build.id,
      name: build.name,
    });
    void navigate(classPath(owner.key));
  }
  const words = isSame ? "Open it on your board" : "Try it";
  return (
    <>
      <button
        type="button"
        className={`btn ${isAsked ? "btn-danger" : "btn-gold"}`}
        disabled={!isReady}
        data-asking={isAsked || undefined}
        title={`Copy this board into your ${owner.name}'s set "${set?.name ?? FIRST_SET}", the one the class page and the Daevanion Board tab show`}
        onClick={tryIt}
      >
        {isAsked ? `Replace your ${counted(own.length, "node")}?` : words}
      </button>
      {isAsked && <KeepButton onKeep={() => setAsked(false)}>Keep mine</KeepButton>}
    </>
  );
}
