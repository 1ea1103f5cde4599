import { type Board, poolOf } from "../../../shared/catalog/board";
import type { OpenBoards } from "../../../shared/daevanion/board-sets";
import type {
  FillPlan,
  FillRefusal,
  PlannedBoard,
  PoolPlan,
} from "../../../shared/daevanion/fill/request";
import { refusalWords } from "../../../shared/daevanion/fill/words";
import type { FillRoom, PoolNumbers } from "./fill-scope";
import { POOL_LABELS } from "./planner-words";

/** What a plan would change in the set. */
export interface PlanChanges {
  /** By board id. */
  readonly boards: ReadonlyMap<number, BoardChange>;
  readonly main: string;
  /** What is to say of pools where nothing happens. */
  readonly aside: string | null;
  readonly opens: number;
  readonly refunds: number;
}

export interface BoardChange {
  readonly add: readonly number[];
  readonly refund: readonly number[];
  /** The plan's nodes, by rising id. */
  readonly open: readonly number[];
  readonly cost: number;
}

export function fillPreview({ pools }: FillPlan, open: OpenBoards): PlanChanges {
  const changes = pools.map(plan => {
    const boards = plan.boards.map(
      board => [board.boardId, changeOf(board, open[board.boardId] ?? [])] as const,
    );
    return { plan, boards };
  });
  const all = changes.flatMap(pool => pool.boards);
  const isQuiet = ({ plan: { facts }, boards }: (typeof changes)[number]) =>
    facts.primaryZero ||
    (facts.budget === 0 && boards.every(([, { add, refund }]) => add.length + refund.length === 0));

  const quiet = changes.filter(isQuiet).map(pool => pool.plan);
  const loud = changes.map(pool => pool.plan).filter(plan => !quiet.includes(plan));
  const wordsOf = (plans: readonly PoolPlan[]) => plans.map(plan => plan.words).join(". ");
  return {
    boards: new Map(all),
    main:
      loud.length > 1
        ? loud.map(plan => `${POOL_LABELS[plan.pool]}: ${plan.words}`).join(". ")
        : wordsOf(loud.length > 0 ? loud : quiet),
    aside: loud.length > 0 && quiet.length > 0 ? wordsOf(quiet) : null,
    opens: all.reduce((sum, [, { add }]) => sum + add.length, 0),
    refunds: all.reduce((sum, [, { refund }]) => sum + refund.length, 0),
  };
}

function changeOf({ open, cost }: PlannedBoard, held: readonly number[]): BoardChange {
  const planned = new Set(open);
  const now = new Set(held);
  return {
    add: open.filter(id => !now.has(id)),
    refund: held.filter(id => !planned.has(id)),
    open,
    cost,
  };
}

/** Tells the whole pool's story where the fill only knew its own boards. */
export function fillRefusalWords(
  { reason, pool, keptCost, words }: FillRefusal,
  { others }: FillRoom,
  classBoards: readonly Board[],
  bars: PoolNumbers,
): string {
  if (reason !== "kept-over-budget" || !pool || keptCost === null) return words;
  return refusalWords(
    { reason, keptCost: keptCost + others[pool], budget: bars[pool] },
    classBoards.filter(board => poolOf(board) === pool).map(board => board.name),
  );
}

interface StampInputs {
  readonly classKey: string;
  readonly setId: string | null;
  readonly level: number;
  /** Those that the fill covers. */
  readonly boards: readonly Board[];
  readonly open: OpenBoards;
}

/** Two are equal when a plan for the one fits the other. */
export function fillStamp({ classKey, setId, level, boards, open }: StampInputs): string {
  const covered = boards.map(board => board.id).sort((a, b) => a - b);
  return JSON.stringify([classKey, setId, level, covered, openStamp(open)]);
}

/** Every answer of the main process is a new object: only the nodes tell whether boards differ. */
export function openStamp(open: OpenBoards): string {
  return JSON.stringify(
    Object.entries(open)
      .filter(([, ids]) => ids.length > 0)
      .map(([id, ids]) => [id, ids.toSorted((a, b) => a - b)]),
  );
}
