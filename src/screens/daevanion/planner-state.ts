import { boardsOfClass } from "../../../shared/catalog/all-boards";
import type { ClassRecord } from "../../../shared/catalog/class-records";
import { type BoardSet, FIRST_SET, firstSetId } from "../../../shared/daevanion/board-sets";
import { skillTotalsOf } from "../../../shared/daevanion/fill/totals";
import type { FillGoal } from "../../../shared/daevanion/goal";
import { type DaevanionSettings, type FillMode, planOf } from "../../../shared/daevanion/settings";
import { remembered } from "../../../shared/remembered";
import { activeSet, activeSetBoards } from "../../daevanion/active-set";
import { fillStamp, openStamp } from "./fill-preview";
import { barsOf, boardsInScope, modeOf, openCountOf, spentByPool } from "./fill-scope";
import { goalForClass } from "./goal-picks";

/** What the planner shows and fills: one class at one level, with one of its boards in view. */
export interface PlannerPlace {
  readonly owner: ClassRecord;
  readonly level: number;
  /** The place of the board in view. */
  readonly at: number;
}

export type PlannerState = ReturnType<typeof plannerState>;

/** Everything that follows from the settings, for a redraw and for a fill alike. */
export function plannerState(settings: DaevanionSettings, { owner, level, at }: PlannerPlace) {
  const boards = boardsOfClass(owner);
  const inView = boards[at];
  const set: BoardSet | null = activeSet(settings, owner.key);
  const open = activeSetBoards(settings, owner.key);
  const spent = spentByPool(boards, open);
  const inScope = boardsInScope(boards, level, settings.scope, inView);
  const openCount = openCountOf(inScope, open);
  const mode: FillMode = modeOf(settings.mode, openCount);
  return {
    boards,
    inView,
    /** Null until the first change makes one. */
    set,
    /** The set's id, or that of the one to be made. */
    setId: set?.id ?? firstSetId(owner.key),
    setName: set?.name ?? FIRST_SET,
    open,
    spent,
    bars: barsOf(planOf(settings, owner.key).bars, spent),
    goal: goalOf(settings, owner),
    mode,
    /** The open nodes that a fill from scratch may give back. */
    openCount,
    /** Says which nodes are open in which set, and up to which level boards are. */
    openStamp: JSON.stringify([set?.id ?? null, level, openStamp(open)]),
    /** Says whether a plan still fits. */
    stamp: fillStamp({
      classKey: owner.key,
      setId: set?.id ?? null,
      level,
      boards: inScope,
      open,
    }),
  };
}

/** All classes shared one goal once: it may ask for skills that this one's boards don't have. */
export function goalOf(settings: DaevanionSettings, owner: ClassRecord): FillGoal | null {
  return goalForClass(planOf(settings, owner.key).goal, boardSkillsOf(owner));
}

/** The skills that stand on a class's boards. */
const boardSkillsOf = remembered(
  (owner: ClassRecord): ReadonlySet<number> =>
    new Set(skillTotalsOf(boardsOfClass(owner)).map(skill => skill.id)),
);
