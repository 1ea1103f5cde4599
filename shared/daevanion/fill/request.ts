import type { Board, Pool } from "../../catalog/board";
import type { OpenBoards } from "../board-sets";
import type { FillGoal } from "../goal";
import type { AfterGoal, FillMode } from "../settings";

/**
 * Everything a fill depends on. It travels to a worker that has neither boards nor
 * skills of its own, so all of it is plain data.
 */
export interface FillRequest {
  readonly id: number;
  readonly goal: FillGoal;
  readonly then: AfterGoal;
  /** In the order in which the answer has them; all pools together. */
  readonly boards: readonly Board[];
  readonly skills: readonly FillSkill[];
  readonly shares: TopShares | null;
  /** The nodes that are open now. */
  readonly open: OpenBoards;
  readonly mode: FillMode;
  /** What each pool may spend on these boards. */
  readonly budgets: Readonly<Record<Pool, number>>;
}

export interface FillSkill {
  readonly id: number;
  readonly name: string;
  readonly category: string;
  /** Lands only on a staggered target. */
  readonly staggerOnly: boolean;
}

/** What one class's top players take, in per cent of them. */
export interface TopShares {
  /** By skill id. */
  readonly skills: Shares;
  /** By node id. */
  readonly nodes: Shares;
  readonly players: number;
  /** How many of them had their boards read. */
  readonly boardPlayers: number | null;
  /** The day of the game's version that they played; may be empty. */
  readonly madeOn: string;
}

export type Shares = Readonly<Record<string, number>>;

export type FillAnswer = (FillPlan | FillRefusal) & {
  /** The request's. */
  readonly id: number;
  /** How long the planning took. */
  readonly ms: number;
};

export interface FillPlan {
  readonly ok: true;
  readonly words: string;
  /** The pools of the request's boards. */
  readonly pools: readonly PoolPlan[];
}

export interface PoolPlan {
  readonly pool: Pool;
  readonly words: string;
  readonly facts: FillFacts;
  readonly boards: readonly PlannedBoard[];
}

export interface PlannedBoard {
  readonly boardId: number;
  /** By rising id, without the start. */
  readonly open: readonly number[];
  readonly cost: number;
  /** What the nodes cost that had to stay open. */
  readonly keptCost: number;
}

/** What the words of a pool's plan are made of. */
export interface FillFacts {
  /** The goal in words, as far as these boards have it. */
  readonly goal: string;
  readonly then: string | null;
  readonly pool: Pool;
  /** The boards' names. */
  readonly boards: readonly string[];
  readonly mode: FillMode;
  readonly budget: number;
  readonly keptCost: number;
  /** The fewest points that reach as much of the goal, with the kept nodes. */
  readonly primaryCost: number;
  /** The same for the goal and what comes after it. */
  readonly secondaryCost: number;
  readonly cost: number;
  /** Nothing on these boards is worth anything to the goal. */
  readonly primaryZero: boolean;
  /** Everything that is worth something to the goal is open. */
  readonly maxed: boolean;
  /** No top player's choice is known here, though the goal asks for it. */
  readonly unread: boolean;
}

export interface FillRefusal {
  readonly ok: false;
  readonly reason: FillFailure["reason"] | "failed";
  /** The pool that was refused; null when it was the whole request. */
  readonly pool: Pool | null;
  readonly words: string;
  /** Both only when the kept nodes cost more than the pool has. */
  readonly keptCost: number | null;
  readonly budget: number | null;
}

/** Why boards can't be filled. */
export type FillFailure =
  | { readonly reason: "kept-over-budget"; readonly keptCost: number; readonly budget: number }
  | { readonly reason: "bad-budget" | "bad-board" | "too-large" }
  | {
      readonly reason: "bad-cost" | "bad-values" | "bad-keep";
      /** The nodes that it fails by. */
      readonly ids: readonly number[];
    };
