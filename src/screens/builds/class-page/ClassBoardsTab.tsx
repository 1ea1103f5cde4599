/*
 * Shows a class's Daevanion boards on its page and lets the player change them in the set that the
 * board planner uses. Changes pass through a wrapped keeper, which first updates the notices about
 * copied and replaced boards and then stores the change. useTriedBoard takes over the board that a
 * build's page left in TRIED_BOARD, scrolls to it once and keeps its notice until the player moves
 * on. The board in sight is remembered by id for each class.
 */
import { useEffect, useRef, useState } from "react";
import { useNavigate } from "react-router";
import { boardsOfClass } from "../../../../shared/catalog/all-boards";
import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { FIRST_SET } from "../../../../shared/daevanion/board-sets";
import { buildPath } from "../../../builds/routes";
import { useKeptChoice } from "../../../choices/use-kept-choice";
import { Icon } from "../../../controls/Icon";
import { ClassBoards } from "../../../daevanion/ClassBoards";
import { keptSet, useDaevanion } from "../../../daevanion/daevanion-store";
import { costShareWords } from "../../../daevanion/node-words";
import { useBuildSettings } from "../builds-store";
import { shownBoardOf, TRIED_BOARD } from "../class-page-memory";
import { useReplacedBoards } from "../replaced-boards";
import { useBoardSet } from "../use-board-set";
import { useBuilds } from "../use-builds";

/** The class's boards in the set that the board planner shows too. */
export function ClassBoardsTab({ owner }: { readonly owner: ClassRecord }) {
  const navigate = useNavigate();
  const { status } = useDaevanion();
  const { set, setId, open } = useBoardSet(owner.key);
  const kept = keptSet(owner.key, setId);
  // Three things from one hook: the ref for the card to scroll to, the copied board to tell of,
  // and the call that ends its notice.
  const { view, tried, leave } = useTriedBoard(owner.key);
  const { replacedAt, goOn } = useReplacedBoards(setId, open);
  // Kept as an id, while ClassBoards works with positions. Null, or an id that none of the boards
  // has, shows the first board: findIndex gives -1, which Math.max lifts to 0.
  const [boardId, setBoardId] = useKeptChoice(shownBoardOf(owner.key));
  const boards = boardsOfClass(owner);

  // Picking a board by hand ends the notice about the copied one, even if the player comes back to
  // that board later.
  function show(at: number) {
    leave();
    setBoardId(boards[at]?.id as number);
  }

  // The placeholder carries the same ref as the finished card, so the scroll planned in
  // useTriedBoard has an element to aim at while the set is still loading.
  if (status === "loading") return <div ref={view} className="card bl-boards" aria-busy="true" />;
  return (
    <div ref={view} className="card bl-boards" tabIndex={-1}>
      <p className="bl-set">
        <span>
          {set ? (
            <>
              The set <b>{set.name}</b>: the one the Daevanion Board tab shows
            </>
          ) : (
            <>
              Your boards start a set, <b>{FIRST_SET}</b>, on your first change
            </>
          )}
        </span>
        <button
          type="button"
          className="btn btn-s btn-quiet"
          onClick={() => void navigate(`/daevanion/${encodeURIComponent(owner.key)}`)}
        >
          Plan with points and goals in the Daevanion Board tab
          <Icon name="chevron" />
        </button>
      </p>
      <ClassBoards
        owner={owner}
        open={open}
        keeper={{
          ...kept,
          // The parameter hides the outer list of boards: here it is a record whose keys are board
          // ids, which Object.keys gives as strings, hence Number. A change of the whole set ends
          // the copied notice, and a smaller one tells goOn of the boards it touches. Both happen
          // before the change is stored.
          set(boards, isWhole) {
            if (isWhole) leave();
            else for (const boardId of Object.keys(boards)) goOn(Number(boardId));
            kept.set(boards, isWhole);
          },
        }}
        at={Math.max(
          0,
          boards.findIndex(({ id }) => id === boardId),
        )}
        onAt={show}
        counts={board => costShareWords(board, open[board.id] ?? [])}
        top={(board, replace) => {
          // The copied build goes first. With both, the notice says "Copied from" and also offers
          // the player's own board; with a replaced board alone, it says that the board can come
          // back. With neither, nothing is drawn.
          const own = replacedAt(board.id);
          const isTried = tried?.boardId === board.id;
          const build = isTried ? tried : own;
          return (
            build && (
              <p className="bl-tried" role="status">
                <span>
                  {isTried ? (
                    <>
                      Copied from <b>{build.name}</b>: change it as you like
                      {own && ", your own board can come back"}
                    </>
                  ) : (
                    <>
                      Your own board can come back, as it was before <b>{build.name}</b>
                    </>
                  )}
                </span>
                {own && (
                  <button
                    type="button"
                    className="btn btn-s"
                    onClick={() => replace(own.before, "your own board is back")}
                  >
                    Bring it back
                  </button>
                )}
                <button
                  type="button"
                  className="btn btn-s"
                  onClick={() => void navigate(buildPath(owner.key, build.buildId))}
                >
                  Back to the build
                </button>
              </p>
            )
          );
        }}
      />
    </div>
  );
}

/** The build's board that the player came here to try: brought into sight once, told of until he leaves it. */
function useTriedBoard(classKey: string) {
  const builds = useBuilds();
  const isRead = useBuildSettings().status === "ready";
  const view = useRef<HTMLDivElement>(null);
  // Read once, when the tab mounts, into a copy of its own, so that emptying TRIED_BOARD below
  // does not end the notice. A board meant for another class is ignored.
  const [tried, setTried] = useState(() => {
    const triedFrom = TRIED_BOARD.now();
    return triedFrom?.classKey === classKey ? triedFrom : null;
  });
  // A ref and not state, as changing it needs no new render.
  const isNew = useRef(tried !== null);

  useEffect(() => {
    if (!isNew.current) return;
    // Taken over now, so that opening the tab again neither scrolls nor shows the notice a second
    // time.
    TRIED_BOARD.choose(null);
    // The page that opens scrolls to its top first.
    const frame = requestAnimationFrame(() => {
      // Cleared inside the frame and not before it: if the effect is cleaned up and run again
      // first, as React's StrictMode does in development, the frame is planned anew instead of
      // being lost.
      isNew.current = false;
      // Focus without scrolling, so that the browser does not jump there ahead of the smooth
      // scroll in the next step.
      view.current?.focus({ preventScroll: true });
      view.current?.scrollIntoView({ block: "start", behavior: "smooth" });
    });
    return () => cancelAnimationFrame(frame);
  }, []);

  // Before the settings are read, the user's own builds may not be in the list yet, so the notice
  // stays. After that it needs its build to exist, since its button leads there; a build that is
  // gone hides the notice.
  const isThere = !isRead || builds.some(({ id }) => id === tried?.buildId);
  return { view, tried: isThere ? tried : null, leave: () => setTried(null) };
}
