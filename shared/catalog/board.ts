/**
 * Daevanion boards: a grid of nodes that a character opens one at a time,
 * outwards from the start. A board never changes once it is made.
 */

export const GRADES = ["Common", "Rare", "Legend", "Unique", "None"] as const;
export type Grade = (typeof GRADES)[number];

export type NodeKind = "stat" | "skill" | "start";

/** The pools of points that boards are opened with. */
export const POOLS = ["points", "ariel", "azphel"] as const;
export type Pool = (typeof POOLS)[number];

export interface NodeStat {
  readonly name: string;
  readonly value: number;
  readonly unit: "%" | "";
}

export interface NodeSkill {
  readonly id: number;
  readonly name: string;
  /** The skill levels that the node adds. */
  readonly plus: number;
}

export interface BoardNode {
  readonly id: number;
  readonly row: number;
  readonly col: number;
  readonly grade: Grade;
  readonly kind: NodeKind;
  readonly name: string;
  /** What the node gives, in words. */
  readonly effect: string;
  readonly stats: readonly NodeStat[];
  readonly skill: NodeSkill | null;
  /** File name of the node's picture. */
  readonly icon: string | null;
}

export interface Board {
  readonly id: number;
  /** The publisher's class id. */
  readonly classId: number;
  readonly className: string;
  readonly name: string;
  readonly grid: { readonly rows: number; readonly cols: number };
  readonly start: { readonly row: number; readonly col: number };
  /** By rising id. */
  readonly nodes: readonly BoardNode[];
  readonly points: null;
}

/** The points that opening a node costs. */
export const GRADE_COST: Readonly<Record<Grade, number>> = {
  Common: 1,
  Rare: 2,
  Legend: 3,
  Unique: 4,
  None: 0,
};

export function boardIdOf(classId: number, slot: number): number {
  return (classId - 1) * 10 + slot;
}

/** Rows and columns count from 1. */
export function nodeIdAt(boardId: number, row: number, col: number, cols = 15): number {
  return boardId * 10_000 + (row - 1) * cols + col;
}

export function poolOf(board: Pick<Board, "id">): Pool {
  const slot = board.id % 10;
  return slot === 6 ? "azphel" : slot === 5 ? "ariel" : "points";
}

export function nodeCost(node: Pick<BoardNode, "kind" | "grade">): number {
  return node.kind === "start" ? 0 : GRADE_COST[node.grade];
}

/** What the board's nodes among `ids` cost together; left out, the whole board. */
export function nodeSetCost(board: Board, ids?: Iterable<number>): number {
  const counted = ids && new Set(ids);
  return board.nodes
    .filter(node => !counted || counted.has(node.id))
    .reduce((sum, node) => sum + nodeCost(node), 0);
}

/** What a stat or a skill adds, in words: "Combat Speed +1.5%". */
export function effectText(effect: { name: string; value: number; unit?: string }): string {
  return `${effect.name} +${effect.value}${effect.unit ?? ""}`;
}

/** The official site's words for what a cell holds; null is an empty cell. */
export const KINDS: ReadonlyMap<string, NodeKind | null> = new Map([
  ["Stat", "stat"],
  ["SkillLevel", "skill"],
  ["Start", "start"],
  ["None", null],
]);
