/*
 * Works out which boards a fill may touch and how many points it has for them. fillScope first
 * picks the unlocked boards in scope, then takes what the remaining boards spend off each pool's
 * bar; what is left is the budget. If no board qualifies or the rest already overspends a bar, it
 * returns a refusal in words instead. The other functions supply its inputs, such as bars, level
 * and mode, from choices that may be missing.
 */
import { type Board, nodeSetCost, POOLS, type Pool, poolOf } from "../../../shared/catalog/board";
import type { OpenBoards } from "../../../shared/daevanion/board-sets";
import {
  BAR_MAX,
  type BoardScope,
  type ClassPlan,
  type FillMode,
  LEVEL_MAX,
} from "../../../shared/daevanion/settings";
import { numberText } from "../../../shared/words/numbers";
import { isUnlocked, unlockWords } from "./unlock-levels";

export type PoolNumbers = Readonly<Record<Pool, number>>;

/** What a fill covers, or why it can't run. */
export type FillScope = FillRoom | { readonly refusal: string };

export interface FillRoom {
  readonly boards: readonly Board[];
  /** What each pool has for these boards. */
  readonly budgets: PoolNumbers;
  /** What the set spends on the pool's other boards. */
  readonly others: PoolNumbers;
}

/**
 * The player's choice goes before the main character's level; with neither, the highest level
 * applies and locks as little as possible.
 */
export function plannerLevelOf(chosen: number | null, mainLevel: number | null): number {
  return chosen ?? mainLevel ?? LEVEL_MAX;
}

export function spentByPool(boards: readonly Board[], open: OpenBoards): PoolNumbers {
  return byPool(pool =>
    costOf(
      boards.filter(board => poolOf(board) === pool),
      open,
    ),
  );
}

/** A bar that was never set counts what is spent, so that it refuses nothing. */
export function barsOf(bars: ClassPlan["bars"], spent: PoolNumbers): PoolNumbers {
  return byPool(pool => bars[pool] ?? Math.min(BAR_MAX[pool], spent[pool]));
}

export function boardsInScope(
  boards: readonly Board[],
  level: number,
  scope: BoardScope,
  inView: Board | undefined,
): readonly Board[] {
  // With the scope on one board and none in view, no id matches and the result is empty, which
  // fillScope answers with a refusal.
  return boards.filter(
    board => isUnlocked(board, level) && (scope === "all" || board.id === inView?.id),
  );
}

/** Open nodes are added to, unless the player says otherwise; without any there is nothing to add to. */
export function modeOf(chosen: FillMode | null, openCount: number): FillMode {
  return chosen ?? (openCount > 0 ? "add" : "scratch");
}

export function openCountOf(boards: readonly Board[], open: OpenBoards): number {
  // Boards without an entry count as zero, and entries for boards outside the list are left out.
  return boards.reduce((count, board) => count + (open[board.id]?.length ?? 0), 0);
}

interface ScopeQuestion {
  /** All of the class. */
  readonly boards: readonly Board[];
  readonly level: number;
  readonly scope: BoardScope;
  readonly inView: Board | undefined;
  readonly bars: PoolNumbers;
  readonly open: OpenBoards;
}

export function fillScope({ boards, level, scope, inView, bars, open }: ScopeQuestion): FillScope {
  const inScope = boardsInScope(boards, level, scope, inView);
  if (inScope.length === 0) {
    const refusal =
      scope === "board" && inView
        ? `${inView.name} ${unlockWords(inView).toLowerCase()}: pick an open board, or raise the level`
        : `No board is open at level ${level}: Nezekan unlocks at level 12`;
    return { refusal };
  }
  const isFilled = (pool: Pool) => inScope.some(board => poolOf(board) === pool);
  // Compares board objects, not ids. That works because inScope was filtered from this same array.
  const rest = spentByPool(
    boards.filter(board => !inScope.includes(board)),
    open,
  );
  // Only pools that the fill would use can refuse it, and the first one over is named. Spending
  // exactly the bar passes and leaves a budget of 0.
  const over = POOLS.find(pool => isFilled(pool) && rest[pool] > bars[pool]);
  if (over) {
    const refusal = `Your other boards already spend ${numberText(rest[over])} points, more than the bar's ${numberText(bars[over])}: raise the bar`;
    return { refusal };
  }
  // With a points bar of 300 and 120 spent on boards out of scope, the budget is 180 and others is
  // 120. A pool without a board in scope gets 0 for both, even if its bar has points.
  return {
    boards: inScope,
    budgets: byPool(pool => (isFilled(pool) ? bars[pool] - rest[pool] : 0)),
    others: byPool(pool => (isFilled(pool) ? rest[pool] : 0)),
  };
}

export function byPool(numberOf: (pool: Pool) => number): PoolNumbers {
  return { points: numberOf("points"), ariel: numberOf("ariel"), azphel: numberOf("azphel") };
}

function costOf(boards: readonly Board[], open: OpenBoards): number {
  return boards.reduce((sum, board) => sum + nodeSetCost(board, open[board.id] ?? []), 0);
}
