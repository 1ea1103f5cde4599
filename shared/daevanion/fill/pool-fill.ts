import {
  type BoardPlan,
  type CostCurve,
  costCurveOf,
  type FillInput,
  type FillProblem,
  fillBoard,
  fillProblemOf,
} from "./board-fill";
import type { FillFailure } from "./request";

/** The boards of one pool, filled. */
export interface PoolFill {
  /** In the order of the boards given. */
  readonly boards: readonly BoardPlan[];
  readonly value: number;
  readonly cost: number;
  readonly keptCost: number;
  /** For each board the best worth for each number of points. */
  readonly curves: readonly CostCurve["best"][];
}

/** Shares a pool's points out among its boards, so that all together are worth the most. */
export function fillBoards(inputs: readonly FillInput[], budget: number): PoolFill | FillFailure {
  if (!Number.isInteger(budget) || budget < 0) return { reason: "bad-budget" };
  const problems: FillProblem[] = [];
  for (const input of inputs) {
    const problem = fillProblemOf(input);
    if ("reason" in problem) return problem;
    problems.push(problem);
  }
  const keptCost = sumOf(problems, problem => problem.keptCost);
  if (keptCost > budget) return { reason: "kept-over-budget", keptCost, budget };

  const curves: CostCurve[] = [];
  for (const problem of problems) {
    const curve = costCurveOf(problem, budget);
    if (!curve) return { reason: "too-large" };
    curves.push(curve);
  }
  const best = curves.map(curve => curve.best);
  const { shares } = splitBudget(best, budget);
  const boards: BoardPlan[] = [];
  for (const [index, problem] of problems.entries()) {
    const share = shares[index] as number;
    const plan = curves[index]?.plan?.(share) ?? fillBoard(problem, share);
    if (!plan) return { reason: "too-large" };
    boards.push(plan);
  }
  return {
    boards,
    value: sumOf(boards, board => board.value),
    cost: sumOf(boards, board => board.cost),
    keptCost,
    curves: best,
  };
}

export interface BudgetSplit {
  /** The fewest points that reach the most worth. */
  readonly total: number;
  /** One for each curve. */
  readonly shares: readonly number[];
}

/** Of equally good splits it finds the one where the last curve has the least, then the one before it. */
export function splitBudget(curves: readonly CostCurve["best"][], budget: number): BudgetSplit {
  const most = Math.min(
    budget,
    sumOf(curves, curve => curve.length - 1),
  );
  let sums = new Array<number>(most + 1).fill(0);
  const chosen = curves.map(curve => {
    const next = new Array<number>(most + 1).fill(-Infinity);
    const shares = new Array<number>(most + 1).fill(0);
    for (let points = 0; points <= most; points++) {
      for (let share = 0; share < curve.length && share <= points; share++) {
        const worth = (sums[points - share] as number) + (curve[share] as number);
        if (worth > (next[points] as number)) {
          next[points] = worth;
          shares[points] = share;
        }
      }
    }
    sums = next;
    return shares;
  });

  const total = sums.indexOf(sums[most] as number);
  let left = total;
  const shares = chosen
    .toReversed()
    .map(byPoints => {
      const share = byPoints[left] as number;
      left -= share;
      return share;
    })
    .reverse();
  return { total, shares };
}

function sumOf<T>(items: readonly T[], numberOf: (item: T) => number): number {
  return items.reduce((sum, item) => sum + numberOf(item), 0);
}
