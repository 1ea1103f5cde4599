import fc from "fast-check";
import { expect, test } from "vitest";
import { ALL_BOARDS } from "../catalog/all-boards";
import { type Board, nodeSetCost, poolOf } from "../catalog/board";
import { boardTotals, parseEffect } from "./effects";
import { neighbours, nodeOf, openSetOf, reachable } from "./open-set";

const boardOf = (id: number) => ALL_BOARDS.find(board => board.id === id) as Board;

test("every class has its six boards, whole and joined", () => {
  expect(ALL_BOARDS.map(board => board.id).slice(0, 8)).toEqual([11, 12, 13, 14, 15, 16, 21, 22]);
  expect(ALL_BOARDS).toHaveLength(48);
  for (const board of ALL_BOARDS) {
    const slot = board.id % 10;
    expect(board.nodes).toHaveLength([89, 89, 89, 117, 153, 153][slot - 1] ?? 0);
    expect(nodeSetCost(board)).toBe([134, 134, 134, 168, 232, 232][slot - 1]);
    expect(
      reachable(
        board,
        board.nodes.map(node => node.id),
      ),
    ).toBe(true);
  }
  expect([14, 15, 16].map(id => poolOf(boardOf(id)))).toEqual(["points", "ariel", "azphel"]);
});

test("each board skill of a class stands on four cells", () => {
  for (const classId of [2, 3, 4, 5, 6, 7, 8, 9]) {
    const cells = new Map<string, number>();
    for (const { skill, grade } of ALL_BOARDS.filter(b => b.classId === classId).flatMap(
      b => b.nodes,
    )) {
      if (skill)
        cells.set(`${grade} ${skill.name}`, (cells.get(`${grade} ${skill.name}`) ?? 0) + 1);
    }
    expect([...cells.values()]).toEqual(Array(22).fill(4));
    expect([...cells.keys()]).toContain("Legend Defiance");
  }
});

test("neighbours don't wrap past an edge", () => {
  const idsNear = (id: number, board = boardOf(11)) => neighbours(board, id).map(node => node.id);
  expect(idsNear(110113)).toEqual([110098, 110128]);
  expect(idsNear(150015, boardOf(15))).toEqual([150030, 150014]);
  expect(idsNear(7)).toEqual([]);
});

test("an opened set is whatever joins the start, whatever was sent", () => {
  const board = boardOf(11);
  expect(openSetOf(board, [110097, 110098, 110113, 110098, "110128", 1.5, 120098])).toEqual([
    110097, 110098,
  ]);
  expect(openSetOf(board, [110098, 110082])).toEqual([110098]);
  expect(openSetOf(board, { 0: 110098, length: 1 })).toEqual([]);
  expect(reachable(board, [110113])).toBe(true);
  expect(reachable(board, [110098, 120098])).toBe(false);

  const ids = fc.constantFrom(...board.nodes.map(node => node.id));
  fc.assert(
    fc.property(fc.uniqueArray(ids), fc.uniqueArray(ids), (some, more) => {
      const open = openSetOf(board, some);
      expect(reachable(board, open)).toBe(true);
      expect(openSetOf(board, open)).toEqual(open);
      expect(openSetOf(board, [...some, ...more])).toEqual(expect.arrayContaining(open));
    }),
  );
});

test("effects read and add up as they are shown", () => {
  expect(parseEffect("  Combat Speed +1.5%  ")).toEqual({
    name: "Combat Speed",
    value: 1.5,
    unit: "%",
  });
  expect(["Attack Bonus 3", "+3", "HP +100 now"].map(parseEffect)).toEqual([null, null, null]);
  expect(nodeOf(boardOf(11), 110033)?.effect).toBe("Combat Speed +1.5%");
  const { stats } = boardTotals(
    boardOf(11),
    boardOf(11).nodes.map(node => node.id),
  );
  expect(stats).toContainEqual({ name: "Combat Speed", value: 3, unit: "%" });
  expect(stats).toContainEqual({ name: "HP", value: 1100, unit: "" });
});
