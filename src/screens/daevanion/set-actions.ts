import {
  BOARD_SET_CODE,
  boardFromCode,
  boardSetFromCode,
} from "../../../shared/builds/board-codes";
import { BUILDS_CATALOG } from "../../../shared/catalog/builds-catalog";
import {
  FIRST_SET,
  firstSetId,
  MAX_SETS,
  newSetId,
  type OpenBoards,
} from "../../../shared/daevanion/board-sets";
import { counted } from "../../../shared/words/numbers";
import { activeSet } from "../../daevanion/active-set";
import { changeDaevanion, daevanionNow } from "../../daevanion/daevanion-store";
import type { Say } from "./notice";
import { nextSetName, renameProblem } from "./set-names";

export const FULL_WORDS = `A class keeps ${MAX_SETS} sets at most: delete one first`;

interface SetActionsInput {
  readonly classKey: string;
  readonly say: Say;
  /** Drops the plan in view: it was made for other nodes. */
  readonly discard: () => void;
  readonly showBoard: (boardId: number) => void;
}

export type SetActions = ReturnType<typeof setActions>;

/** What can be done with a class's board sets. What takes something away can be undone. */
export function setActions({ classKey, say, discard, showBoard }: SetActionsInput) {
  const setsNow = () => daevanionNow().classes[classKey]?.sets ?? [];
  const activeNow = () => activeSet(daevanionNow(), classKey);
  const tell = (words: string, undo: () => void) =>
    say({
      words,
      classKey,
      undo: () => {
        discard();
        undo();
      },
    });

  /** Adds a set and makes it the active one. */
  function add(name: string, boards: OpenBoards, words: string) {
    const before = activeNow();
    const id = newSetId();
    discard();
    void changeDaevanion({ sets: { classKey, save: { id, name, boards }, active: id } });
    tell(words, () => {
      void changeDaevanion({ sets: { classKey, remove: id, active: before?.id } });
    });
  }

  /** Opens exactly these nodes of some boards; the first change of a class makes its set. */
  function open(boards: OpenBoards, wordsFor: (setName: string) => string) {
    const set = activeNow();
    const setId = set?.id ?? firstSetId(classKey);
    const before = Object.fromEntries(Object.keys(boards).map(id => [id, set?.boards[id] ?? []]));
    discard();
    void changeDaevanion({ boards: { classKey, setId, name: FIRST_SET, boards } });
    tell(wordsFor(set?.name ?? FIRST_SET), () => {
      void changeDaevanion({ boards: { classKey, setId, boards: before } });
    });
  }

  return {
    open,

    pick(id: string) {
      discard();
      void changeDaevanion({ sets: { classKey, active: id } });
    },

    make(name: string, isCopy: boolean) {
      const set = activeNow();
      add(
        nextSetName(setsNow(), name),
        (isCopy && set?.boards) || {},
        isCopy ? `A copy of ${set?.name ?? "the set"} made` : "A new empty set made",
      );
    },

    /** Answers why not, if so. */
    rename(name: string): string | null {
      const set = activeNow();
      if (!set) return null;
      const problem = renameProblem(setsNow(), set.id, name);
      if (!problem) void changeDaevanion({ sets: { classKey, save: { ...set, name } } });
      return problem;
    },

    remove() {
      const set = activeNow();
      if (!set) return;
      const at = setsNow().indexOf(set);
      discard();
      void changeDaevanion({ sets: { classKey, remove: set.id } });
      tell(`${set.name} deleted`, () => {
        void changeDaevanion({ sets: { classKey, save: set, at, active: set.id } });
      });
    },

    /** Takes the code of a set or of one board. Answers why not, if so. */
    paste(text: string): string | null {
      const set = boardSetFromCode(text, classKey, BUILDS_CATALOG);
      if (!("error" in set)) {
        if (setsNow().length >= MAX_SETS) return FULL_WORDS;
        const name = nextSetName(setsNow(), set.name);
        add(name, set.boards, `${name}: a set from the code`);
        return null;
      }
      if (set.error !== BOARD_SET_CODE.none) return set.error;
      const board = boardFromCode(text, classKey, BUILDS_CATALOG);
      if ("error" in board) return board.error;
      const { boardId, nodeIds } = board;
      const name = BUILDS_CATALOG.classes.get(classKey)?.boards.get(boardId)?.name;
      open(
        { [boardId]: nodeIds },
        () => `${name}: ${counted(nodeIds.length, "node")} from the code`,
      );
      showBoard(boardId);
      return null;
    },
  };
}
