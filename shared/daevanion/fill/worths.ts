import type { Board, BoardNode, NodeStat } from "../../catalog/board";
import { statKey } from "../effects";
import type { FillGoal } from "../goal";
import type { AfterGoal } from "../settings";
import type { FillRequest, FillSkill, TopShares } from "./request";
import { skillTotalsOf, statTotalsOf } from "./totals";

/** What nodes are worth to a goal, by node id: never less than 0. */
export type Worths = ReadonlyMap<number, number>;

/** What the worths of nodes depend on. */
export type FillContext = Pick<FillRequest, "boards" | "skills" | "shares" | "open" | "mode">;

interface DpsRow extends Pick<NodeStat, "name" | "unit"> {
  readonly worth: number;
  /** How much of the stat has that worth. */
  readonly per: number;
}

/** An estimate: nobody has measured what damage a node brings. Other stats bring none. */
export const DPS_TABLE: readonly DpsRow[] = [
  { name: "Damage Boost", unit: "%", per: 1.5, worth: 160 },
  { name: "Combat Speed", unit: "%", per: 1.5, worth: 120 },
  { name: "Cooldown Reduction", unit: "%", per: 1.5, worth: 100 },
  { name: "Critical Damage Boost", unit: "%", per: 1.5, worth: 80 },
  { name: "Multi-hit Chance", unit: "%", per: 1.5, worth: 70 },
  { name: "Critical Hit", unit: "", per: 5, worth: 10 },
  { name: "Attack Bonus", unit: "", per: 3, worth: 10 },
  { name: "PvE Damage Boost", unit: "%", per: 1.5, worth: 160 },
  { name: "Boss Damage Boost", unit: "%", per: 1.5, worth: 160 },
  { name: "PvE Attack", unit: "", per: 3, worth: 10 },
  { name: "Boss Attack", unit: "", per: 3, worth: 10 },
];

const DPS_ROWS = new Map(DPS_TABLE.map(row => [statKey(row), row]));

/** A level of a skill that every top player uses, by the skill's category. */
const SKILL_WORTH: Readonly<Record<string, number>> = { Active: 36, Passive: 20 };

/** Breaks a hold and deals nothing. */
const NO_DAMAGE = "Defiance";

export function dpsValueOf(
  node: BoardNode,
  skills: readonly FillSkill[],
  shares: TopShares | null,
): number {
  if (node.skill) {
    const { id, plus } = node.skill;
    const skill = skills.find(skill => skill.id === id);
    if (!skill || skill.staggerOnly || skill.name === NO_DAMAGE) return 0;
    return (((SKILL_WORTH[skill.category] ?? 0) * (shares?.skills[id] ?? 0)) / 100) * plus;
  }
  return sumOf(node.stats, stat => {
    const row = DPS_ROWS.get(statKey(stat));
    return row ? (row.worth * stat.value) / row.per : 0;
  });
}

export function goalValuesOf(goal: FillGoal, context: FillContext): Worths {
  const { boards, skills, shares } = context;
  switch (goal.kind) {
    case "dps":
      return worthsOf(boards, node => dpsValueOf(node, skills, shares));
    case "top":
      return worthsOf(boards, node => shares?.nodes[node.id] ?? 0);
    case "pick":
      return worthsOf(boards, pickWorth(goal, boards));
  }
}

/** The open nodes are worth keeping when a fill starts from empty boards. */
export function keepValuesOf({ boards, open }: FillContext): Worths {
  const kept = new Set(boards.flatMap(board => open[board.id] ?? []));
  return worthsOf(boards, node => (kept.has(node.id) ? 1 : 0));
}

/** What the points go to that the goal can't use; null leaves them unspent. */
export function secondaryGoalOf(goal: FillGoal, then: AfterGoal): FillGoal | null {
  if (then === "none") return null;
  if (goal.kind !== then) return { kind: then };
  return { kind: then === "dps" ? "top" : "dps" };
}

/** Opening everything that has a picked stat or skill earns the pick's whole weight. */
function pickWorth(
  goal: Extract<FillGoal, { kind: "pick" }>,
  boards: readonly Board[],
): (node: BoardNode) => number {
  const statWeights = new Map(goal.stats.map(pick => [statKey(pick), pick.weight]));
  const statTotals = new Map(statTotalsOf(boards).map(({ key, total }) => [key, total]));
  const skillWeights = new Map(goal.skills.map(pick => [pick.id, pick.weight]));
  const skillNodes = new Map(skillTotalsOf(boards).map(({ id, nodes }) => [id, nodes]));
  const statWorth = (stat: NodeStat) => {
    const key = statKey(stat);
    return ((statWeights.get(key) ?? 0) * stat.value) / (statTotals.get(key) ?? 1);
  };
  return ({ stats, skill }) =>
    sumOf(stats, statWorth) +
    (skill ? (skillWeights.get(skill.id) ?? 0) / (skillNodes.get(skill.id) ?? 1) : 0);
}

function worthsOf(boards: readonly Board[], worthOf: (node: BoardNode) => number): Worths {
  const nodes = boards.flatMap(board => board.nodes).filter(node => node.kind !== "start");
  return new Map(nodes.map(node => [node.id, worthOf(node)]));
}

function sumOf<T>(items: readonly T[], amountOf: (item: T) => number): number {
  return items.reduce((sum, item) => sum + amountOf(item), 0);
}
