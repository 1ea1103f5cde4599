import { ALL_BOARDS } from "../../../../shared/catalog/all-boards";
import type { Board } from "../../../../shared/catalog/board";
import { neighbours, startOf } from "../../../../shared/daevanion/open-set";
import { chanceOf } from "../chance";
import type { Person } from "./people";

/** How much of each board the strongest players have opened. */
const OPENED = [1, 1, 0.9, 0.7, 0.4, 0.15];
export const STRONGEST = 420_000;
/** The fifth of each class. A character gets it later than the others. */
export const isLateBoard = ({ id }: Pick<Board, "id">) => id % 10 === 5;

/** The boards of the character's class that it has. */
export function boardsOf({ playable, hardCase }: Person): Board[] {
  const boards = ALL_BOARDS.filter(({ classId }) => classId === playable.id);
  return hardCase === "noFifthBoard" ? boards.filter(board => !isLateBoard(board)) : boards;
}

/** The ids of the nodes that the character has opened, one after the other from the start. */
export function openedBy(person: Person, board: Board): ReadonlySet<number> {
  const start = startOf(board);
  const opened = new Set<number>();
  if (!start) return opened;
  const chance = chanceOf(`board ${board.id} ${person.id}`);
  const target = (board.nodes.length - 1) * shareOf(person, board);
  let next = neighbours(board, start.id);
  while (opened.size < target && next.length > 0) {
    const [node] = next.splice(Math.floor(chance() * next.length), 1);
    if (!node) break;
    opened.add(node.id);
    const reached = neighbours(board, node.id).filter(
      it => it !== start && !opened.has(it.id) && !next.includes(it),
    );
    next = [...next, ...reached];
  }
  return opened;
}

function shareOf({ hardCase, combatPower }: Person, board: Board): number {
  if (hardCase === "newcomer" || (hardCase === "emptyFifthBoard" && isLateBoard(board))) return 0;
  if (hardCase === "everything") return 1;
  return ((OPENED[(board.id % 10) - 1] ?? 0) * combatPower) / STRONGEST;
}
