/*
 * Reads, board by board, what a character has opened on the boards of one class. The class is
 * looked up in the catalog, its boards are fetched one after another with a pause between them,
 * and each answer is turned into a list of open nodes. An error that readOpen doesn't absorb ends
 * the whole read, so a result covers all boards of the class.
 */
import type { Board } from "../../shared/catalog/board";
import type { CatalogClass } from "../../shared/catalog/builds";
import { BUILDS_CATALOG } from "../../shared/catalog/builds-catalog";
import { boardFromAnswer, openFromAnswer } from "../../shared/daevanion/official-board";
import { openSetOf } from "../../shared/daevanion/open-set";
import type { CharacterBoards, CharacterRef } from "../../shared/lookup/types";
import { listOf, recordOf } from "../../shared/untrusted";
import { HttpError } from "../json-answer";
import { boardAddress } from "./addresses";
import type { FetchJson } from "./http";

/** Between two boards. */
const BOARD_WAIT = 1000;
/** The last digit of boards that the site doesn't serve until the character opens them. */
const MAY_BE_UNSERVED: ReadonlySet<number> = new Set([5]);

/** What a character has opened on each board of a class; null for a class without boards. */
export async function readCharacterBoards(
  fetchJson: FetchJson,
  wait: (ms: number) => Promise<void>,
  ref: CharacterRef,
  classId: number,
): Promise<CharacterBoards | null> {
  const owner = classWithBoards(classId);
  if (!owner) return null;
  const boards: { boardId: number; open: number[] }[] = [];
  for (const board of owner.boards.values()) {
    // No wait before the first: three boards take two waits, 2000 ms.
    if (boards.length > 0) await wait(BOARD_WAIT);
    boards.push({ boardId: board.id, open: await readOpen(fetchJson, ref, board) });
  }
  return { classId, boards };
}

function classWithBoards(classId: number): CatalogClass | undefined {
  // Matches by the class id of the boards themselves, so a class without boards is never found.
  return [...BUILDS_CATALOG.classes.values()].find(({ boards }) =>
    [...boards.values()].some(board => board.classId === classId),
  );
}

async function readOpen(fetchJson: FetchJson, ref: CharacterRef, board: Board): Promise<number[]> {
  // Board 25 ends in 5 and may be unserved; board 24 may not.
  const mayBeUnserved = MAY_BE_UNSERVED.has(board.id % 10);
  let answer: unknown;
  try {
    answer = await fetchJson(boardAddress(ref, board.id));
  } catch (error) {
    if (mayBeUnserved && error instanceof HttpError && error.status === 404) return [];
    throw error;
  }
  // For such a board an answer without nodes means the same as the 404 above, and is settled
  // before the check that may throw.
  if (mayBeUnserved && listOf(recordOf(answer).nodeList).length === 0) return [];
  // Throwing keeps an unreadable answer from passing as a board with nothing open.
  if (!boardFromAnswer(answer, board.id).reads) {
    throw new Error(`The answer for board ${board.id} is no board`);
  }
  return openSetOf(board, openFromAnswer(answer, board.id));
}
