import { useEffect } from "react";
import { useNavigate } from "react-router";
import { boardsOfClass } from "../../../shared/catalog/all-boards";
import { type ClassKey, classNamed } from "../../../shared/catalog/classes";
import { classOf } from "../../../shared/checklist/characters";
import { officialRef } from "../../../shared/checklist/matches";
import type { ChecklistCharacter } from "../../../shared/checklist/types";
import { type BoardSet, MAX_SETS, newSetId } from "../../../shared/daevanion/board-sets";
import { planOf } from "../../../shared/daevanion/settings";
import { type CharacterBoards, type LookupFailure, REFUSED } from "../../../shared/lookup/types";
import { counted } from "../../../shared/words/numbers";
import { useOwnAddress, usePathAhead } from "../../address/use-own-address";
import { bridge } from "../../bridge";
import { keptChoice, useKeptChoice } from "../../choices/use-kept-choice";
import { activeSet, activeSetBoards } from "../../daevanion/active-set";
import { changeDaevanion, daevanionNow } from "../../daevanion/daevanion-store";
import { leaveWayBack } from "../../moments/ways-back";
import { barsOf, byPool, openCountOf, spentByPool } from "./fill-scope";
import { importBlockWords, importFailureWords } from "./import-words";
import { daevanionRoute } from "./route";
import { activeWithout, contentOf, setsOf } from "./set-actions";
import { nextSetName } from "./set-names";

/** The set that holds what the character has open in the game. */
export const FROM_GAME_SET = "From the game";
const FAILED_IMPORT_MS = 60_000;
const PROBLEM_MS = 8000;
const FULL_WORDS = `A class keeps ${MAX_SETS} sets at most: delete one to import`;

export interface GameImport {
  /** Why it can't run now. */
  readonly block: string | null;
  readonly isReading: boolean;
  /** What became of the last one, if it went wrong. */
  readonly problem: string | null;
  readonly run: () => void;
}

interface ImportState extends Pick<GameImport, "isReading" | "problem"> {
  /** Why the last one failed, for as long as that counts. */
  readonly failed: LookupFailure | null;
}

const NO_IMPORT: ImportState = { isReading: false, problem: null, failed: null };
/** It goes on while other tabs are open. */
const IMPORT = keptChoice(NO_IMPORT);
const tell = (news: Partial<ImportState>) => IMPORT.choose({ ...IMPORT.now(), ...news });

/** Reads the main character's boards from the official site into a set of their own. */
export function useGameImport(main: ChecklistCharacter | null): GameImport {
  const navigate = useNavigate();
  const readdress = useOwnAddress();
  const pathAhead = usePathAhead();
  const [{ isReading, problem, failed }] = useKeptChoice(IMPORT);
  // Who was elsewhere finds it here.
  useEffect(() => {
    if (!problem) return;
    const end = setTimeout(tell, PROBLEM_MS, { problem: null });
    return () => clearTimeout(end);
  }, [problem]);

  const ref = main && officialRef(main);
  const owner = main && classNamed(classOf(main));

  async function run() {
    if (IMPORT.now().isReading || !ref || !owner) return;
    const { key } = owner;
    const route = daevanionRoute(key);
    const from = pathAhead();
    if (!hasRoom(key)) return tell({ problem: FULL_WORDS });
    tell({ isReading: true, problem: null });
    const { region, serverId, characterId } = ref;
    const answer = await bridge
      .getCharacterBoards({ region, serverId, characterId }, owner.id)
      .catch(() => REFUSED);
    tell({ isReading: false });
    if (!answer.ok) {
      setTimeout(tell, FAILED_IMPORT_MS, { failed: null });
      return tell({
        failed: answer.reason,
        problem: importFailureWords(answer.reason, ref.name),
      });
    }
    // Sets may have been added meanwhile.
    if (!hasRoom(key)) return tell({ problem: FULL_WORDS });
    keepBoards(owner, ref.name, answer.data, () => {
      if (pathAhead() === route) void navigate(from);
    });
    // Who went on meanwhile, or types something, stays where he is: the way back tells him.
    if (!document.activeElement?.matches("input, textarea")) readdress(route);
  }

  const block = importBlockWords({
    mainName: main?.name ?? null,
    isMatched: ref !== null,
    isClassKnown: owner !== null,
    failed,
    isReading,
  });
  return { block, isReading, problem, run };
}

/** What an imported set's id begins with. No other's does: they begin with the time. */
const IMPORTED = "set-game";

/** The next import may take its place. One that the player has changed since is his own. */
const isAsImported = ({ id, createdAt, updatedAt }: BoardSet) =>
  id.startsWith(IMPORTED) && createdAt === updatedAt;

function hasRoom(classKey: string): boolean {
  const sets = setsOf(classKey);
  return sets.length < MAX_SETS || sets.some(isAsImported);
}

function keepBoards(
  owner: { readonly id: number; readonly key: ClassKey; readonly name: string },
  character: string,
  { boards: read }: CharacterBoards,
  /** Shows the page again from which the boards were asked for, unless the player has gone on. */
  goBack: () => void,
): void {
  const classKey = owner.key;
  const settings = daevanionNow();
  const sets = setsOf(classKey);
  const old = sets.find(isAsImported);
  const at = old && sets.indexOf(old);
  const boards = Object.fromEntries(
    read.filter(({ open }) => open.length > 0).map(({ boardId, open }) => [boardId, open]),
  );
  const id = newSetId().replace("set-", IMPORTED);
  const name = old?.name ?? nextSetName(sets, FROM_GAME_SET);
  const classBoards = boardsOfClass(owner);
  const before = planOf(settings, classKey).bars;
  const bars = barsOf(before, spentByPool(classBoards, activeSetBoards(settings, classKey)));
  const imported = spentByPool(classBoards, boards);
  const activeBefore = activeSet(settings, classKey)?.id;
  void changeDaevanion({
    sets: { classKey, remove: old?.id, save: { id, name, boards }, at, active: id },
    plan: { classKey, bars: byPool(pool => Math.max(bars[pool], imported[pool])) },
  });

  const count = openCountOf(classBoards, boards);
  const where = old ? `"${name}", replaced` : `in a new set, "${name}"`;
  leaveWayBack({
    words: `${character}'s boards, ${counted(count, "open node")}, ${where}`,
    owner: owner.name,
    part: () => [contentOf(classKey, id), planOf(daevanionNow(), classKey).bars],
    undo() {
      void changeDaevanion({
        // Who has gone on to another class stays there.
        classKey: daevanionNow().classKey === classKey ? settings.classKey : undefined,
        sets: {
          classKey,
          remove: id,
          save: old,
          at,
          active: activeWithout(classKey, id, activeBefore),
        },
        plan: { classKey, bars: before },
      });
      goBack();
    },
  });
}
