import { expect, test } from "vitest";
import { boardFromAnswer, openFromAnswer } from "./official-board";

const START = { type: "Start", row: 8, col: 8, nodeId: 110113, boardId: 11, open: 0 };
const node = (nodeId: number, change = {}) => ({
  ...{ type: "Stat", row: 1, col: 1, nodeId, boardId: 11, open: 1 },
  ...change,
});

test.each<[string, unknown, boolean]>([
  ["one start among empty cells", [{ type: "None" }, START, node(5)], true],
  ["cells of another board", [{ ...START, boardId: 12, nodeId: 1 }], true],
  ["two starts", [START, START], false],
  ["no start", [node(5)], false],
  ["a start without a place", [{ ...START, row: "8" }], false],
  ["no list", { 0: START }, false],
])("a board's answer with %s", (_, nodeList, reads) => {
  expect(boardFromAnswer({ nodeList }, 11).reads).toBe(reads);
});

test("opened is what the board itself says is exactly 1", () => {
  const nodeList = [
    ...[node(110009), node(110002), node(110003, { open: 0 }), node(110004, { open: true })],
    ...[node(110005, { open: "1" }), node(120006, { boardId: 12 }), { ...START, open: 1 }, null],
    node(110007.5),
  ];
  expect(openFromAnswer({ nodeList }, 11)).toEqual([110002, 110009]);
});
