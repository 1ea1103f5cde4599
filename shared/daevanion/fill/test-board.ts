import type { Board, BoardNode, Grade } from "../../catalog/board";

const GRADES: Readonly<Record<string, Grade>> = {
  S: "None",
  n: "None",
  c: "Common",
  r: "Rare",
  l: "Legend",
  u: "Unique",
};

/** For tests: a board as it is drawn, "S" being the start and "." no node. Each node gives one HP. */
export function drawnBoard(rows: readonly string[], id = 11): Board {
  const cols = rows[0]?.length ?? 0;
  const cells = rows.flatMap((row, y) =>
    [...row].map((mark, x) => ({ mark, row: y + 1, col: x + 1 })),
  );
  const start = cells.find(cell => cell.mark === "S") ?? { row: 1, col: 1 };
  const nodes = cells.flatMap(({ mark, row, col }): BoardNode[] => {
    const grade = GRADES[mark];
    if (!grade) return [];
    const kind = mark === "S" ? "start" : "stat";
    const stats = kind === "stat" ? [{ name: "HP", value: 1, unit: "" as const }] : [];
    const nodeId = id * 10_000 + (row - 1) * cols + col;
    return [
      { id: nodeId, row, col, grade, kind, name: mark, effect: "", stats, skill: null, icon: null },
    ];
  });
  return {
    id,
    classId: 2,
    className: "Gladiator",
    name: `Board ${id}`,
    grid: { rows: rows.length, cols },
    start: { row: start.row, col: start.col },
    nodes,
    points: null,
  };
}
