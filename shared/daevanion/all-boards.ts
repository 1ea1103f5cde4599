import file from "#data/daevanion-boards.json";
import type { Board } from "./board";
import { type BoardFile, readBoards } from "./board-file";

/** Every board of every class. Whoever only needs the rules takes `board` or `open-set` instead. */
export const ALL_BOARDS: readonly Board[] = readBoards(file as BoardFile);
