import type { ClassRecord } from "../../../shared/catalog/class-records";
import {
  firstSetId,
  MAX_SETS,
  newSetId,
  type OpenBoards,
} from "../../../shared/daevanion/board-sets";
import { activeSet } from "../../daevanion/active-set";
import { changeDaevanion, daevanionNow, keptSet } from "../../daevanion/daevanion-store";
import { pastedBoards } from "../../daevanion/pasted-boards";
import { replaceBoards } from "../../daevanion/use-board-changes";
import { leaveWayBack } from "../../moments/ways-back";
import { nextSetName, renameProblem } from "./set-names";

export const FULL_WORDS = `A class keeps ${MAX_SETS} sets at most: delete one first`;

export type SetActions = ReturnType<typeof setActions>;

/** What can be done with a class's board sets. What takes something away leaves a way back. */
export function setActions(
  { id: classId, key: classKey, name: owner }: Pick<ClassRecord, "id" | "key" | "name">,
  showBoard: (boardId: number) => void,
) {
  const setsNow = () => setsOf(classKey);
  const activeNow = () => activeSet(daevanionNow(), classKey);

  /** Adds a set and makes it the active one. */
  function add(name: string, boards: OpenBoards, words: string) {
    const before = activeNow()?.id;
    const id = newSetId();
    void changeDaevanion({ sets: { classKey, save: { id, name, boards }, active: id } });
    leaveWayBack({
      words,
      owner,
      part: () => contentOf(classKey, id),
      undo: () =>
        void changeDaevanion({
          sets: { classKey, remove: id, active: activeWithout(classKey, id, before) },
        }),
    });
  }

  /** The first change of a class makes its set. */
  const keeperNow = () => keptSet(classKey, activeNow()?.id ?? firstSetId(classKey));

  return {
    /** Opens exactly a plan's nodes of some boards. */
    apply(boards: OpenBoards) {
      const keeper = keeperNow();
      const words = `Applied to ${keeper.title}`;
      replaceBoards({ owner, keeper, open: {}, boards, words, isNamed: true });
    },

    pick: (id: string) => void changeDaevanion({ sets: { classKey, active: id } }),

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
      void changeDaevanion({ sets: { classKey, remove: set.id } });
      leaveWayBack({
        words: `${set.name} deleted`,
        owner,
        // While there is no room for it, it can't come back.
        part: () => setsNow().length < MAX_SETS,
        undo() {
          // Another one may be called so by now. The class's next first set even has the same id.
          const isTaken = setsNow().some(({ id }) => id === set.id);
          const id = isTaken ? newSetId() : set.id;
          const save = { ...set, id, name: nextSetName(setsNow(), set.name) };
          void changeDaevanion({ sets: { classKey, save, at, active: id } });
        },
      });
    },

    /** Takes the code of a set or of one board. Answers why not, if so. */
    paste(text: string): string | null {
      const code = pastedBoards({ id: classId, key: classKey }, text);
      if ("error" in code) return code.error;
      const { boards, setName } = code;
      if (setName !== null) {
        if (setsNow().length >= MAX_SETS) return FULL_WORDS;
        const name = nextSetName(setsNow(), setName);
        add(name, boards, `${name}: a set from the code`);
        return null;
      }
      replaceBoards({ owner, keeper: keeperNow(), open: {}, boards, words: code.words });
      showBoard(code.first.id);
      return null;
    },
  };
}

export const setsOf = (classKey: string) => daevanionNow().classes[classKey]?.sets ?? [];

/** The set to choose when one is taken back: that from before, unless the player has gone on to another. */
export function activeWithout(classKey: string, setId: string, before: string | undefined) {
  return activeSet(daevanionNow(), classKey)?.id === setId ? before : undefined;
}

/** What a player makes of a set. Its dates aren't his: the main process has its own. */
export function contentOf(classKey: string, setId: string) {
  const set = setsOf(classKey).find(({ id }) => id === setId);
  return set && [set.name, set.boards];
}
