import { expect, test } from "vitest";
import { ALL_BOARDS } from "../../shared/catalog/all-boards";
import type { Board } from "../../shared/catalog/board";
import { drawnBoard } from "../../shared/daevanion/fill/test-board";
import { STAT_ORDER, statTotalsOf } from "../../shared/daevanion/fill/totals";
import { boardFrame, boardLinks, nodeInDirection } from "./board-geometry";
import { cascadeOf, nodeStates, pathToNode, toggleNode } from "./node-rules";
import { nodeStateWords } from "./node-words";
import { STAT_MARKS } from "./stat-marks";

// Cells 1 to 15, the start in the middle.
const BOARD = drawnBoard(["ccccc", "c.S.c", "ccccc"]);
const ids = (...cells: number[]) => new Set(cells.map(cell => 110_000 + cell));
const cells = (nodes: Iterable<number>) => [...nodes].map(id => id % 10_000);

test("a click closes what hangs on a node, opens one next to the open, and leaves the rest", () => {
  const open = ids(3, 2, 1, 6, 4);
  expect(cells(cascadeOf(BOARD, open, 110_002))).toEqual([1, 6]);
  expect(cells(toggleNode(BOARD, open, 110_002))).toEqual([3, 4]);
  expect(cells(toggleNode(BOARD, open, 110_005))).toEqual([3, 2, 1, 6, 4, 5]);
  expect(toggleNode(BOARD, open, 110_015)).toBe(open);
  expect(toggleNode(BOARD, open, 110_008)).toBe(open);
  expect(nodeStates(BOARD, open).get(110_013)).toBe("next");
});

test("a node out of reach names the nearest way there", () => {
  const words = (cell: number, open = ids(3)) => {
    const node = BOARD.nodes.find(node => node.id === 110_000 + cell) as never;
    const state = nodeStates(BOARD, open).get(110_000 + cell) as never;
    return nodeStateWords(node, state, true, BOARD, open).more;
  };
  expect(cells(pathToNode(BOARD, ids(3), 110_006).map(node => node.id))).toEqual([2, 1, 6]);
  expect(words(1)).toBe("Needs c first · 2 nodes away");
  expect(words(3)).toBe("Click to close it");
  expect(words(3, ids(3, 2, 4))).toBe("Closing it closes 2 more nodes that hang on it");
  expect(words(3, ids(3, 2))).toBe("Closing it closes 1 more node that hangs on it");
  const island = drawnBoard(["S.c"]);
  expect(pathToNode(island, new Set(), 110_003)).toEqual([]);
});

test("arrow keys go straight on, else to the nearest line, and stop at the edge", () => {
  const go = (cell: number, way: Parameters<typeof nodeInDirection>[2]) =>
    nodeInDirection(BOARD, 110_000 + cell, way) - 110_000;
  expect([go(8, "up"), go(8, "right"), go(6, "right"), go(5, "right"), go(2, "down")]).toEqual([
    3, 10, 8, 5, 12,
  ]);
});

test("a link is drawn once, lit ones on top", () => {
  const links = boardLinks(drawnBoard(["Scc"]), ids(2));
  expect(links.map(({ a, b, state }) => [a % 10, b % 10, state])).toEqual([
    [2, 3, "half"],
    [1, 2, "on"],
  ]);
});

test("the start stands in the middle of what is drawn", () => {
  const frames = ALL_BOARDS.slice(0, 6).map(board => boardFrame(board as Board));
  expect(frames.map(frame => frame.size)).toEqual([11, 11, 11, 13, 15, 15]);
  expect(boardFrame(drawnBoard([".c", "cc"]))).toEqual({ size: 2, row0: 0, col0: 0 });
});

test("every stat that can be picked has its own mark", () => {
  const onBoards = statTotalsOf(ALL_BOARDS).map(stat => stat.key);
  expect(onBoards.sort()).toEqual([...STAT_ORDER].sort());
  expect(Object.keys(STAT_MARKS).sort()).toEqual(onBoards);
});
