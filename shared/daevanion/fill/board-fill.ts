import { type Board, nodeCost } from "../../catalog/board";
import { joinedToStart } from "../open-set";
import { costTable, type NodeNumbers } from "./cost-table";
import { type BoardGraph, graphOf } from "./layout";
import { machineFor } from "./machine";
import type { FillFailure, PlannedBoard } from "./request";
import type { Worths } from "./worths";

/** A board made ready to be filled. */
export interface FillProblem extends NodeNumbers {
  readonly board: Board;
  readonly graph: BoardGraph;
  readonly keptCost: number;
  readonly keptValue: number;
  /** What the whole board costs. */
  readonly total: number;
  /** Some node is worth something. */
  readonly anyPositive: boolean;
}

export interface FillInput {
  readonly board: Board;
  /** Whole numbers; a node that is missing is worth nothing. */
  readonly values: Worths;
  /** The nodes that have to stay open. */
  readonly keep: readonly number[];
}

export function fillProblemOf({ board, values, keep }: FillInput): FillProblem | FillFailure {
  const graph = graphOf(board);
  if (!graph) return { reason: "bad-board" };
  const { root } = graph;
  const { nodes } = board;
  const startId = nodes[root]?.id;
  const idsWhere = (isBad: (place: number) => boolean) =>
    nodes.flatMap(({ id }, place) => (place !== root && isBad(place) ? [id] : []));

  const costs = nodes.map((node, place) => (place === root ? 0 : nodeCost(node)));
  const free = idsWhere(place => !((costs[place] as number) >= 1));
  if (free.length > 0) return { reason: "bad-cost", ids: free };
  const worths = nodes.map(({ id }, place) => (place === root ? 0 : (values.get(id) ?? 0)));
  const odd = idsWhere(place => !Number.isFinite(worths[place]));
  if (odd.length > 0) return { reason: "bad-values", ids: odd };

  const keepIds = new Set(keep);
  const joined = joinedToStart(board, keepIds);
  const loose = [...keepIds].filter(id => id !== startId && !joined.has(id));
  if (loose.length > 0) return { reason: "bad-keep", ids: loose.sort((a, b) => a - b) };
  const kept = new Set(nodes.flatMap(({ id }, place) => (keepIds.has(id) ? [place] : [])));

  return {
    board,
    graph,
    worths,
    costs,
    kept,
    keptCost: sumAt(kept, costs),
    keptValue: sumAt(kept, worths),
    total: sumAt(costs.keys(), costs),
    anyPositive: worths.some(worth => worth > 0),
  };
}

export interface BoardPlan extends PlannedBoard {
  readonly value: number;
}

/** What a board can be worth for every number of points that there may be to spend. */
export interface CostCurve {
  /** -Infinity where the points don't pay for the kept nodes. */
  readonly best: readonly number[];
  /** The cheapest of the best sets for so many points; null when a smaller curve has to say it. */
  readonly plan: ((points: number) => BoardPlan) | null;
}

/** Null when the board is too large. */
export function costCurveOf(problem: FillProblem, budget: number): CostCurve | null {
  const most = Math.min(budget, problem.total);
  if (!problem.anyPositive) {
    const values = new Array<number>(most + 1).fill(-Infinity);
    values[problem.keptCost] = problem.keptValue;
    return { best: bestAndCheapest(values).best, plan: () => planOf(problem, problem.kept) };
  }
  const machine = machineFor(problem.board, problem.graph);
  const table =
    machine &&
    (costTable(machine, problem, most, true) ?? costTable(machine, problem, most, false));
  if (!table) return null;
  const { read } = table;
  const { best, cost } = bestAndCheapest(table.best);
  return { best, plan: read && (points => planOf(problem, read(cost[points] as number))) };
}

/** The best set of one board that the points pay for, at the fewest points; null when it is too large. */
export function fillBoard(problem: FillProblem, budget: number): BoardPlan | null {
  const points = Math.min(budget, problem.total);
  return costCurveOf(problem, points)?.plan?.(points) ?? null;
}

/** From what a set is worth at exactly each cost, the best up to each cost and where it is. */
function bestAndCheapest(values: Iterable<number>): { best: number[]; cost: number[] } {
  const best: number[] = [];
  const cost: number[] = [];
  for (const value of values) {
    const isBetter = value > (best.at(-1) ?? -Infinity);
    cost.push(isBetter ? cost.length : (cost.at(-1) ?? 0));
    best.push(isBetter ? value : (best.at(-1) ?? -Infinity));
  }
  return { best, cost };
}

/** @param places Of the open nodes; the start may be among them. */
function planOf(problem: FillProblem, places: Iterable<number>): BoardPlan {
  const { board, graph, worths, costs, keptCost } = problem;
  const open = [...places].filter(place => place !== graph.root);
  return {
    boardId: board.id,
    open: open.map(place => board.nodes[place]?.id as number).sort((a, b) => a - b),
    value: sumAt(open, worths),
    cost: sumAt(open, costs),
    keptCost,
  };
}

function sumAt(places: Iterable<number>, numbers: readonly number[]): number {
  return [...places].reduce((sum, place) => sum + (numbers[place] as number), 0);
}
