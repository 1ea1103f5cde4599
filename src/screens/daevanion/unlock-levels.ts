import type { Board } from "../../../shared/catalog/board";
import { LEVEL_MAX } from "../../../shared/daevanion/settings";

/** The character level at which each slot's board opens. */
const UNLOCK_LEVELS: Readonly<Record<number, number>> = {
  1: 12,
  2: 20,
  3: 30,
  4: 40,
  5: 45,
  6: 45,
};

function unlockLevelOf({ id }: Pick<Board, "id">): number {
  return UNLOCK_LEVELS[id % 10] ?? LEVEL_MAX;
}

export function isUnlocked(board: Pick<Board, "id">, level: number): boolean {
  return level >= unlockLevelOf(board);
}

export function unlockWords(board: Pick<Board, "id">): string {
  return `Unlocks at level ${unlockLevelOf(board)}`;
}
