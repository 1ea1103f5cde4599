import {
  type Board,
  type BoardNode,
  boardIdOf,
  effectText,
  type Grade,
  type NodeKind,
} from "./board";

/** The boards as they are shipped: a layout serves every class, which puts its own skills on it. */
export interface BoardFile {
  readonly classes: readonly { readonly id: number; readonly name: string; readonly key: string }[];
  /** By slot, from "1". */
  readonly layouts: Readonly<Record<string, BoardLayout>>;
  /** By class id, then by slot. */
  readonly skills: Readonly<Record<string, Readonly<Record<string, readonly SkillCell[]>>>>;
  /** By skill id. */
  readonly skillNames: Readonly<Record<string, string>>;
}

export interface BoardLayout extends Pick<Board, "name" | "grid" | "start" | "points"> {
  readonly nodes: readonly NodeRow[];
}

/** Cells count from 1, row by row. A skill cell has no name of its own here. */
export type NodeRow = readonly [
  cell: number,
  grade: Grade,
  kind: NodeKind,
  name?: string,
  stats?: readonly (readonly [name: string, value: number, unit: "%" | ""])[],
];

/** `name` stands only where the node isn't named after its skill. */
export type SkillCell = readonly [cell: number, skillId: number, plus: number, name?: string];

export const SKILL_PREFIX = "Skill Level Up - ";

/** Six boards for each class, in the file's order of classes. */
export function readBoards(file: BoardFile): Board[] {
  // Classes share what a layout's cells give. The program waits for this when it starts.
  const layouts = Object.entries(file.layouts).map(([slot, layout]) => ({
    ...layout,
    slot: Number(slot),
    cells: layout.nodes.map(row => cellOf(row, layout.grid.cols)),
  }));
  return file.classes.flatMap(owner =>
    layouts.map(({ slot, name, grid, start, points, cells }) => {
      const id = boardIdOf(owner.id, slot);
      const skills = new Map(file.skills[owner.id]?.[slot]?.map(cell => [cell[0], cell]));
      const nodes = cells.map(({ cell, row, col, grade, kind, content }): BoardNode => {
        // Spelt out: with spreads the thousands of nodes take more than twice as long.
        const { name, effect, stats, skill } =
          kind === "skill"
            ? skillOf(skills.get(cell), file, `${owner.name} board ${id} cell ${cell}`)
            : content;
        const icon = iconOf(kind, grade, owner.key);
        return { id: id * 10_000 + cell, row, col, grade, kind, name, effect, stats, skill, icon };
      });
      return { id, classId: owner.id, className: owner.name, name, grid, start, nodes, points };
    }),
  );
}

type Content = Pick<BoardNode, "name" | "effect" | "stats" | "skill">;

function cellOf([cell, grade, kind, name = "", rows = []]: NodeRow, cols: number) {
  const stats = rows.map(([name, value, unit]) => ({ name, value, unit }));
  const content: Content = { name, effect: stats.map(effectText).join(", "), stats, skill: null };
  const row = Math.floor((cell - 1) / cols) + 1;
  return { cell, row, col: ((cell - 1) % cols) + 1, grade, kind, content };
}

function skillOf(cell: SkillCell | undefined, file: BoardFile, place: string): Content {
  const skillName = cell && file.skillNames[cell[1]];
  if (!skillName) throw new Error(`daevanion boards: ${place} has no skill`);
  const [, id, plus, name = SKILL_PREFIX + skillName] = cell;
  return {
    name,
    effect: effectText({ name: skillName, value: plus }),
    stats: [],
    skill: { id, name: skillName, plus },
  };
}

/** File name of a node's picture. */
export function iconOf(kind: NodeKind, grade: Grade, classKey: string): string | null {
  if (kind === "start") return classKey ? `board_icon_start_${classKey}.png` : null;
  return grade === "None" ? null : `board_icon_${grade.toLowerCase()}.png`;
}
