import { type Board, type BoardNode, boardIdOf, type Grade, type NodeKind } from "./board";
import { effectText } from "./effects";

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
  const slots = Object.keys(file.layouts)
    .map(Number)
    .sort((a, b) => a - b);
  return file.classes.flatMap(owner =>
    slots.map(slot => {
      const { name, grid, start, points, nodes } = file.layouts[slot] as BoardLayout;
      const id = boardIdOf(owner.id, slot);
      const skills = new Map(file.skills[owner.id]?.[slot]?.map(cell => [cell[0], cell]));
      return {
        id,
        classId: owner.id,
        className: owner.name,
        name,
        grid,
        start,
        nodes: nodes.map(row => ({
          id: id * 10_000 + row[0],
          row: Math.floor((row[0] - 1) / grid.cols) + 1,
          col: ((row[0] - 1) % grid.cols) + 1,
          grade: row[1],
          kind: row[2],
          ...(row[2] === "skill"
            ? skillOf(skills.get(row[0]), file, `${owner.name} board ${id} cell ${row[0]}`)
            : statsOf(row)),
          icon: iconOf(row[2], row[1], owner.key),
        })),
        points,
      };
    }),
  );
}

type Content = Pick<BoardNode, "name" | "effect" | "stats" | "skill">;

function statsOf([, , , name = "", rows = []]: NodeRow): Content {
  const stats = rows.map(([name, value, unit]) => ({ name, value, unit }));
  return { name, effect: stats.map(effectText).join(", "), stats, skill: null };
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
