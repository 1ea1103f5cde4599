import type { Board } from "../catalog/board";
import { type BuildsCatalog, classOfBoard } from "../catalog/builds";
import { type OpenBoards, SET_NAME_MAX } from "../daevanion/board-sets";
import { openSetOf } from "../daevanion/open-set";
import {
  fromBase64Url,
  readShareCode,
  type ShareCodeKind,
  toBase64Url,
  writeShareCode,
} from "../share-code";
import { listOf, oneLine } from "../untrusted";
import { madeForWords } from "./code-words";

export const BOARD_CODE: ShareCodeKind = {
  prefix: "VAEL2BOARD:",
  version: 1,
  none: "That is not a board code.",
  unusable: "The code holds no usable board.",
};

export const BOARD_SET_CODE: ShareCodeKind = {
  prefix: "VAEL2BOARDS:",
  version: 1,
  none: "That is not a board code.",
  unusable: "The code holds no usable board set.",
};

interface CodeError {
  readonly error: string;
}

export interface SharedBoard {
  readonly boardId: number;
  readonly nodeIds: readonly number[];
}

interface SharedBoardSet {
  readonly classKey: string;
  readonly name: string;
  readonly boards: OpenBoards;
}

/** The open nodes of one board as a line of text. */
export function boardCode(boardId: number, nodeIds: readonly number[]): string {
  return writeShareCode(BOARD_CODE.prefix, {
    v: BOARD_CODE.version,
    board: boardId,
    nodes: nodeBitmap(boardId, nodeIds),
  });
}

/** @param classKey The class that the board has to be of; null takes any. */
export function boardFromCode(
  text: string,
  classKey: string | null,
  catalog: BuildsCatalog,
): SharedBoard | CodeError {
  const read = readShareCode(text, BOARD_CODE);
  if ("error" in read) return read;
  const boardId = read.record.board as number;
  const known = classOfBoard(catalog, boardId);
  const nodeIds = wholeOpenSet(known?.boards.get(boardId), read.record.nodes);
  if (known && classKey && known.key !== classKey) return { error: madeForWords(known.name) };
  return nodeIds ? { boardId, nodeIds } : { error: BOARD_CODE.unusable };
}

export function boardSetCode(classKey: string, name: string, boards: OpenBoards): string {
  // Keys that are whole numbers come by rising id.
  const open = Object.entries(boards).filter(([, nodeIds]) => nodeIds.length > 0);
  return writeShareCode(BOARD_SET_CODE.prefix, {
    v: BOARD_SET_CODE.version,
    class: classKey,
    name,
    boards: open.map(([id, nodeIds]) => [Number(id), nodeBitmap(Number(id), nodeIds)]),
  });
}

/** A set with anything wrong in it is refused whole: what is left would not be what was shared. */
export function boardSetFromCode(
  text: string,
  classKey: string | null,
  catalog: BuildsCatalog,
): SharedBoardSet | CodeError {
  const read = readShareCode(text, BOARD_SET_CODE);
  if ("error" in read) return read;
  const known = catalog.classes.get(read.record.class as string);
  if (!known) return { error: BOARD_SET_CODE.unusable };
  if (classKey && known.key !== classKey) return { error: madeForWords(known.name) };

  const boards = new Map<number, readonly number[]>();
  for (const pair of listOf(read.record.boards)) {
    const [id, bitmap] = listOf(pair);
    const board = known.boards.get(id as number);
    const nodeIds = wholeOpenSet(board, bitmap);
    if (!board || !nodeIds || boards.has(board.id)) return { error: BOARD_SET_CODE.unusable };
    boards.set(board.id, nodeIds);
  }
  const open = [...boards].filter(([, nodeIds]) => nodeIds.length > 0);
  if (open.length === 0) return { error: BOARD_SET_CODE.unusable };
  return {
    classKey: known.key,
    name: oneLine(read.record.name, SET_NAME_MAX) || "From a code",
    boards: Object.fromEntries(open),
  };
}

/** What stands in the code of a whole set, or of one board: that one has no `setName`. */
export function boardsFromCode(
  text: string,
  classKey: string,
  catalog: BuildsCatalog,
): { readonly boards: OpenBoards; readonly setName: string | null } | CodeError {
  const set = boardSetFromCode(text, classKey, catalog);
  if (!("error" in set)) return { boards: set.boards, setName: set.name };
  if (set.error !== BOARD_SET_CODE.none) return set;
  const board = boardFromCode(text, classKey, catalog);
  if ("error" in board) return board;
  return { boards: { [board.boardId]: board.nodeIds }, setName: null };
}

/** The nodes of a bitmap; null unless all of them are on the board and joined to its start. */
function wholeOpenSet(board: Board | undefined, bitmap: unknown): number[] | null {
  const nodeIds = board && nodesFromBitmap(board.id, bitmap);
  // What lies behind the end of the largest board is on none.
  if (!nodeIds || String(bitmap).length > BITMAP_LETTERS) return null;
  const open = openSetOf(board, nodeIds);
  return open.length === nodeIds.length ? open : null;
}

/** The most cells that a board has, and the letters that they take. */
const CELLS = 225;
const BITMAP_LETTERS = Math.ceil((Math.ceil(CELLS / 8) * 8) / 6);

/** A bit for each cell up to the last open one, the first cell being the lowest bit. */
export function nodeBitmap(boardId: number, nodeIds: readonly number[]): string {
  const cells = nodeIds.map(id => id - firstCellOf(boardId)).filter(at => at >= 0 && at < CELLS);
  const bytes = new Uint8Array(cells.length > 0 ? (Math.max(...cells) >> 3) + 1 : 0);
  for (const at of cells) bytes[at >> 3] = (bytes[at >> 3] ?? 0) | (1 << (at & 7));
  return toBase64Url(bytes);
}

/** By rising id; null when it is no bitmap. Nothing is read behind the end of the largest board. */
export function nodesFromBitmap(boardId: number, bitmap: unknown): number[] | null {
  const bytes = typeof bitmap === "string" ? fromBase64Url(bitmap.slice(0, BITMAP_LETTERS)) : null;
  if (!bytes) return null;
  return [...bytes].flatMap((byte, index) =>
    [0, 1, 2, 3, 4, 5, 6, 7]
      .filter(bit => (byte >> bit) % 2 === 1)
      .map(bit => firstCellOf(boardId) + index * 8 + bit),
  );
}

function firstCellOf(boardId: number): number {
  return boardId * 10_000 + 1;
}
