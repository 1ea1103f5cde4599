import type { Board, NodeSkill, NodeStat } from "../catalog/board";

/** Reads an effect as the official site words it; null when the text says something else. */
export function parseEffect(description: string): NodeStat | null {
  const [, name, value, unit] = /^(.+) \+([0-9]+(?:\.[0-9]+)?)(%?)$/.exec(description.trim()) ?? [];
  return name ? { name, value: Number(value), unit: unit === "%" ? "%" : "" } : null;
}

/** A stat is known by its name and unit together. */
export function statKey({ name, unit }: Pick<NodeStat, "name" | "unit">): string {
  return `${name}|${unit}`;
}

export interface BoardTotals {
  readonly stats: readonly NodeStat[];
  readonly skills: readonly NodeSkill[];
}

/** What a board's open nodes give together, in the order in which the board first gives it. */
export function boardTotals(board: Board, openIds: Iterable<number>): BoardTotals {
  const open = new Set(openIds);
  const stats = new Map<string, NodeStat>();
  const skills = new Map<string, NodeSkill>();
  for (const node of board.nodes) {
    if (!open.has(node.id)) continue;
    for (const stat of node.stats) {
      const key = statKey(stat);
      stats.set(key, { ...stat, value: added(stats.get(key)?.value, stat.value) });
    }
    if (node.skill) {
      const { name, plus } = node.skill;
      const total = skills.get(name) ?? { ...node.skill, plus: 0 };
      skills.set(name, { ...total, plus: added(total.plus, plus) });
    }
  }
  return { stats: [...stats.values()], skills: [...skills.values()] };
}

/** Sums of fractions stay as short as what they sum. */
function added(total = 0, more: number): number {
  return Math.round((total + more) * 1e6) / 1e6;
}
