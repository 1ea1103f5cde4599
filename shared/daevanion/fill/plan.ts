/*
 * Turns a fill request into a plan for each pool of boards, or into one refusal for the whole
 * request. The goal and what comes after it are first stacked into one whole number for each node,
 * shared by all pools. Each pool is then solved on its own budget, and its cost curves are read
 * again to tell how many points each level needed. These facts become the sentence shown for the
 * pool.
 */
import { type Board, POOLS, type Pool, poolOf } from "../../catalog/board";
import { type GoalLevels, goalLevelsOf } from "./levels";
import { fillBoards, type PoolFill, splitBudget } from "./pool-fill";
import type {
  FillFacts,
  FillFailure,
  FillPlan,
  FillRefusal,
  FillRequest,
  PoolPlan,
} from "./request";
import { goalOnBoards, goalWords, poolWords, refusalWords } from "./words";
import { secondaryGoalOf } from "./worths";

/** The best nodes for the goal on all boards of the request, each pool with its own points. */
export function planFill(request: FillRequest): FillPlan | FillRefusal {
  const levels = goalLevelsOf(request.goal, request.then, request);
  if (!levels) return refused({ reason: "too-large" }, null, []);
  const pools: PoolPlan[] = [];
  for (const pool of POOLS) {
    const boards = request.boards.filter(board => poolOf(board) === pool);
    if (boards.length === 0) continue;
    const plan = planPool(pool, boards, levels, request);
    // One failing pool refuses the whole request, and plans already made for earlier pools are
    // dropped.
    if ("reason" in plan) return refused(plan, pool, boards);
    pools.push(plan);
  }
  return { ok: true, words: pools.map(pool => pool.words).join(". "), pools };
}

function planPool(
  pool: Pool,
  boards: readonly Board[],
  levels: GoalLevels,
  request: FillRequest,
): PoolPlan | FillFailure {
  const { goal, open, mode, shares, skills } = request;
  const budget = request.budgets[pool];
  const goalWorth = (ids: Iterable<number>) => sumOf(ids, id => levels.levels[0]?.get(id) ?? 0);
  const ids = boards.flatMap(board => board.nodes).map(node => node.id);
  const available = goalWorth(ids);
  // Boards that the goal has no use for stay as they are, whatever comes after the goal.
  const primaryZero = available === 0;

  // With no values, the open nodes kept even in scratch mode, and a budget they cannot exceed,
  // nothing is gained by opening more, so the cheapest answer is the boards as they are.
  const fill = fillBoards(
    boards.map(board => ({
      board,
      values: primaryZero ? new Map() : levels.values,
      keep: mode === "add" || primaryZero ? (open[board.id] ?? []) : [],
    })),
    primaryZero ? Number.MAX_SAFE_INTEGER : budget,
  );
  if ("reason" in fill) return fill;

  // Without a second goal, level 1 in scratch mode is the wish to keep open nodes. `then` guards
  // against reporting that level's cost as the second goal's.
  const second = secondaryGoalOf(goal, request.then);
  const then = second && goalWords(second, skills);
  const primaryCost = primaryZero ? fill.cost : costOfLevel(fill, levels, 0, budget);
  const facts: FillFacts = {
    goal: goalWords(primaryZero ? goal : goalOnBoards(goal, boards), skills),
    then,
    pool,
    boards: boards.map(board => board.name),
    mode,
    budget,
    keptCost: fill.keptCost,
    primaryCost,
    secondaryCost: then && !primaryZero ? costOfLevel(fill, levels, 1, budget) : primaryCost,
    cost: fill.cost,
    primaryZero,
    maxed: !primaryZero && goalWorth(fill.boards.flatMap(board => board.open)) >= available,
    unread: primaryZero && goal.kind === "top" && !ids.some(id => (shares?.nodes[id] ?? 0) > 0),
  };
  return { pool, words: poolWords(facts), facts, boards: fill.boards };
}

/** The fewest points that reach as much of a level, and of those above it, as the budget allows. */
function costOfLevel(
  { curves }: PoolFill,
  { multipliers }: GoalLevels,
  level: number,
  budget: number,
): number {
  // Each multiplier is a multiple of the ones below it, so dividing keeps the levels above intact.
  // With multipliers 20, 5 and 1, a worth of 59 is 2 * 20 + 3 * 5 + 4; for level 1 it becomes 55 /
  // 5 = 11, which drops the 4. -Infinity is passed through because its remainder would be NaN.
  const one = multipliers[level] as number;
  // Without the remainder the division is exact.
  const levelCurves = curves.map(curve =>
    curve.map(worth => (worth === -Infinity ? worth : (worth - (worth % one)) / one)),
  );
  return splitBudget(levelCurves, budget).total;
}

function refused(failure: FillFailure, pool: Pool | null, boards: readonly Board[]): FillRefusal {
  // Only this failure carries numbers; for the others both fields are null.
  const over = failure.reason === "kept-over-budget" ? failure : null;
  return {
    ok: false,
    reason: failure.reason,
    pool,
    words: refusalWords(
      failure,
      boards.map(board => board.name),
    ),
    keptCost: over?.keptCost ?? null,
    budget: over?.budget ?? null,
  };
}

function sumOf(ids: Iterable<number>, worthOf: (id: number) => number): number {
  return [...ids].reduce((sum, id) => sum + worthOf(id), 0);
}
