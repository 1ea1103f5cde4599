import type { Board, NodeStat } from "../../catalog/board";
import { statKey } from "../effects";

/** What some boards hold of one stat. */
export interface StatTotal extends Pick<NodeStat, "name" | "unit"> {
  readonly key: string;
  readonly total: number;
  /** How many nodes give it. */
  readonly nodes: number;
}

export interface SkillTotal {
  readonly id: number;
  readonly name: string;
  readonly nodes: number;
  /** The skill levels of all of them. */
  readonly plus: number;
}

/** In the order in which the boards first give them. */
export function statTotalsOf(boards: readonly Board[]): StatTotal[] {
  const totals = new Map<string, StatTotal>();
  for (const { name, unit, value } of nodesOf(boards).flatMap(node => node.stats)) {
    const key = statKey({ name, unit });
    const { total, nodes } = totals.get(key) ?? { total: 0, nodes: 0 };
    totals.set(key, {
      key,
      name,
      unit,
      total: Math.round((total + value) * 1e6) / 1e6,
      nodes: nodes + 1,
    });
  }
  return [...totals.values()];
}

export function skillTotalsOf(boards: readonly Board[]): SkillTotal[] {
  const totals = new Map<number, SkillTotal>();
  for (const { id, name, plus } of nodesOf(boards).flatMap(node => node.skill ?? [])) {
    const kept = totals.get(id) ?? { id, name, nodes: 0, plus: 0 };
    totals.set(id, { ...kept, nodes: kept.nodes + 1, plus: kept.plus + plus });
  }
  return [...totals.values()];
}

/** The order in which stats are offered; any other stat comes after them. */
export const STAT_ORDER: readonly string[] = [
  "Damage Boost|%",
  "Combat Speed|%",
  "Cooldown Reduction|%",
  "Critical Damage Boost|%",
  "Multi-hit Chance|%",
  "Critical Hit|",
  "Attack Bonus|",
  "Damage Tolerance|%",
  "Critical Damage Tolerance|%",
  "Multi-hit Resist|%",
  "Critical Hit Resist|",
  "Defense Bonus|",
  "HP|",
  "MP|",
  "PvE Damage Boost|%",
  "Boss Damage Boost|%",
  "PvE Attack|",
  "Boss Attack|",
  "PvE Accuracy|",
  "PvE Damage Tolerance|%",
  "Boss Damage Tolerance|%",
  "PvE Defense|",
  "Boss Defense|",
  "PvE Evasion|",
  "PvP Attack|",
  "PvP Critical Hit|",
  "PvP Damage Boost|%",
  "PvP Accuracy|",
  "Status Effect Chance|%",
  "PvP Defense|",
  "PvP Critical Hit Resist|",
  "PvP Damage Tolerance|%",
  "PvP Evasion|",
  "Status Effect Resist|%",
];

export function byStatOrder(totals: readonly StatTotal[]): StatTotal[] {
  const place = ({ key }: StatTotal) =>
    STAT_ORDER.includes(key) ? STAT_ORDER.indexOf(key) : STAT_ORDER.length;
  return totals.toSorted((a, b) => place(a) - place(b));
}

function nodesOf(boards: readonly Board[]) {
  return boards.flatMap(board => board.nodes);
}
