import type { Pool } from "../catalog/board";
import type { BuildsCatalog } from "../catalog/builds";
import { clamped, isOneOf, isRecord, recordOf } from "../untrusted";
import {
  type BoardSet,
  type ClassSets,
  classSetsFrom,
  FIRST_SET,
  firstSetId,
  NO_SETS,
  type OpenBoards,
  setBoardsFrom,
  settled,
  withOpenNodes,
  withSetChanges,
} from "./board-sets";
import { type FillGoal, goalFrom } from "./goal";

/** What the board planner keeps between runs. */
export interface DaevanionSettings {
  /** The class chosen last. */
  readonly classKey: string | null;
  /** By class key. A class stands here only while it has a set. */
  readonly classes: Readonly<Record<string, ClassSets>>;
  /** The points that the user gave each pool; null counts what the active set spends. */
  readonly bars: Readonly<Record<Pool, number | null>>;
  readonly goal: FillGoal | null;
  /** What a fill does with the points that its goal can't use. */
  readonly then: AfterGoal;
  /** Whether a fill keeps the open nodes; null lets the planner choose. */
  readonly mode: FillMode | null;
  /** Whether a fill covers every unlocked board or the one in view. */
  readonly scope: BoardScope;
  /** The level that unlocks boards; null takes the main character's. */
  readonly level: number | null;
  /** Whether the boards that older versions kept among the builds have been moved here. */
  readonly migrated: boolean;
}

const AFTER_GOAL = ["dps", "top", "none"] as const;
export type AfterGoal = (typeof AFTER_GOAL)[number];
const FILL_MODES = ["add", "scratch"] as const;
export type FillMode = (typeof FILL_MODES)[number];
const BOARD_SCOPES = ["all", "board"] as const;
export type BoardScope = (typeof BOARD_SCOPES)[number];

/** A key that is missing leaves its part of the settings as it was. */
export interface DaevanionPatch
  extends Partial<
    Pick<DaevanionSettings, "classKey" | "goal" | "then" | "mode" | "scope" | "level">
  > {
  readonly bars?: Partial<DaevanionSettings["bars"]>;
  /** The boards of older versions by class key, taken once. */
  readonly migrate?: Readonly<Record<string, OpenBoards>>;
  readonly sets?: {
    readonly classKey: string;
    /** Id of a set. */
    readonly remove?: string;
    readonly save?: Omit<BoardSet, "createdAt" | "updatedAt"> & Partial<BoardSet>;
    /** Where a new set goes; left out, to the end. */
    readonly at?: number;
    readonly active?: string;
  };
  /** The open nodes of some boards of one set, which is made when there is none of that id. */
  readonly boards?: {
    readonly classKey: string;
    /** Left out, the active set. */
    readonly setId?: string;
    readonly name?: string;
    readonly boards: OpenBoards;
  };
}

export const DEFAULT_DAEVANION: DaevanionSettings = {
  classKey: null,
  classes: {},
  bars: { points: null, ariel: null, azphel: null },
  goal: null,
  // biome-ignore lint/suspicious/noThenProperty: a word, never called
  then: "dps",
  mode: null,
  scope: "all",
  level: null,
  migrated: false,
};

/** What opening every board of a pool costs. */
export const BAR_MAX: Readonly<Record<Pool, number>> = { points: 570, ariel: 232, azphel: 232 };
export const LEVEL_MAX = 45;

export function readDaevanionSettings(
  stored: unknown,
  catalog: BuildsCatalog,
  now = new Date().toISOString(),
): DaevanionSettings {
  const { classes: entries, migrated, ...plain } = recordOf(stored);
  const classes: Record<string, ClassSets> = {};
  for (const [key, entry] of Object.entries(recordOf(entries))) {
    const known = catalog.classes.get(key);
    const sets = known ? classSetsFrom(entry, known, now) : NO_SETS;
    if (sets.sets.length > 0) classes[key] = sets;
  }
  return {
    ...withPlainChanges(DEFAULT_DAEVANION, plain, catalog),
    classes,
    migrated: migrated === true,
  };
}

export function applyDaevanionPatch(
  base: DaevanionSettings,
  sent: unknown,
  catalog: BuildsCatalog,
  now = new Date().toISOString(),
): DaevanionSettings {
  const patch = recordOf(sent);
  let { classes } = base;
  const isMoving = isRecord(patch.migrate) && !base.migrated;
  if (isMoving) classes = withOldBoards(classes, patch.migrate, catalog, now);
  classes = withClassChange(classes, patch.sets, withSetChanges, catalog, now);
  classes = withClassChange(classes, patch.boards, withOpenNodes, catalog, now);
  return {
    ...withPlainChanges(base, patch, catalog),
    classes,
    migrated: base.migrated || isMoving,
  };
}

/** Everything but the sets: whatever breaks its rule stays as it was. */
function withPlainChanges(
  base: DaevanionSettings,
  patch: Readonly<Record<string, unknown>>,
  catalog: BuildsCatalog,
): DaevanionSettings {
  const bars = recordOf(patch.bars);
  return {
    ...base,
    classKey:
      patch.classKey === null
        ? null
        : (catalog.classes.get(patch.classKey as string)?.key ?? base.classKey),
    bars: {
      points: bounded(bars.points, 0, BAR_MAX.points, base.bars.points),
      ariel: bounded(bars.ariel, 0, BAR_MAX.ariel, base.bars.ariel),
      azphel: bounded(bars.azphel, 0, BAR_MAX.azphel, base.bars.azphel),
    },
    goal: "goal" in patch ? goalFrom(patch.goal, catalog) : base.goal,
    // biome-ignore lint/suspicious/noThenProperty: a word, never called
    then: isOneOf(AFTER_GOAL, patch.then) ? patch.then : base.then,
    mode: patch.mode === null || isOneOf(FILL_MODES, patch.mode) ? patch.mode : base.mode,
    scope: isOneOf(BOARD_SCOPES, patch.scope) ? patch.scope : base.scope,
    level: bounded(patch.level, 1, LEVEL_MAX, base.level),
  };
}

/** Null unsets a number, and what is no number leaves it as it was. */
function bounded(value: unknown, low: number, high: number, kept: number | null): number | null {
  return value === null ? null : (clamped(value, low, high) ?? kept);
}

function withClassChange(
  classes: DaevanionSettings["classes"],
  change: unknown,
  changed: typeof withSetChanges,
  catalog: BuildsCatalog,
  now: string,
): DaevanionSettings["classes"] {
  const request = recordOf(change);
  const known = catalog.classes.get(request.classKey as string);
  if (!known) return classes;
  const { [known.key]: kept = NO_SETS, ...others } = classes;
  const sets = changed(kept, request, known, now);
  return sets.sets.length > 0 ? { ...classes, [known.key]: sets } : others;
}

function withOldBoards(
  classes: DaevanionSettings["classes"],
  old: unknown,
  catalog: BuildsCatalog,
  now: string,
): DaevanionSettings["classes"] {
  const moved = { ...classes };
  for (const [key, entries] of Object.entries(recordOf(old))) {
    const known = catalog.classes.get(key);
    if (!known || moved[key]) continue;
    const boards = setBoardsFrom(entries, known);
    if (Object.keys(boards).length === 0) continue;
    const set = { id: firstSetId(key), name: FIRST_SET, boards, createdAt: now, updatedAt: now };
    moved[key] = settled([set], set.id);
  }
  return moved;
}
