import file from "#data/daevanion-boards.json";
import { remembered } from "../remembered";
import type { Board } from "./board";
import { type BoardFile, readBoards } from "./board-file";

/** Every board of every class. Whoever only needs the rules takes `board` or `open-set` instead. */
export const ALL_BOARDS: readonly Board[] = readBoards(file as BoardFile);

/** The class's six boards, by slot. */
export const boardsOfClass = remembered(({ id }: { readonly id: number }): readonly Board[] =>
  ALL_BOARDS.filter(board => board.classId === id),
);
