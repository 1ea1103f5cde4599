import type { Pool } from "../catalog/board";
import type { BuildsCatalog } from "../catalog/builds";
import { clamped, isOneOf, isRecord, recordOf, type Sent } from "../untrusted";
import {
  type ClassSets,
  classSetsFrom,
  FIRST_SET,
  firstSetId,
  NO_SETS,
  type NodeChanges,
  type OpenBoards,
  type SetChanges,
  setBoardsFrom,
  withActive,
  withOpenNodes,
  withSetChanges,
} from "./board-sets";
import { type FillGoal, goalFrom } from "./goal";

/** What the board planner keeps between runs. */
export interface DaevanionSettings {
  /** The class chosen last. */
  readonly classKey: string | null;
  /** By class key. A class stands here only while it has a set or a part of its own plan. */
  readonly classes: Readonly<Record<string, ClassEntry>>;
  /** These three are from when one plan held for all classes: for those that have none of their own. */
  readonly bars: ClassPlan["bars"];
  readonly level: ClassPlan["level"];
  readonly goal: ClassPlan["goal"];
  /** What a fill does with the points that its goal can't use. */
  readonly then: AfterGoal;
  /** Whether a fill keeps the open nodes; null lets the planner choose. */
  readonly mode: FillMode | null;
  /** Whether a fill covers every unlocked board or the one in view. */
  readonly scope: BoardScope;
  /** Whether the boards that older versions kept among the builds have been moved here. */
  readonly migrated: boolean;
}

/** What a class's boards are planned with: its character has points, a level and a goal of his own. */
export interface ClassPlan {
  /** The points that the user gave each pool; null counts what the active set spends. */
  readonly bars: Readonly<Record<Pool, number | null>>;
  /** The level that unlocks boards; null takes the main character's. */
  readonly level: number | null;
  readonly goal: FillGoal | null;
}

type ClassEntry = ClassSets & Partial<ClassPlan>;

const AFTER_GOAL = ["dps", "top", "none"] as const;
export type AfterGoal = (typeof AFTER_GOAL)[number];
const FILL_MODES = ["add", "scratch"] as const;
export type FillMode = (typeof FILL_MODES)[number];
const BOARD_SCOPES = ["all", "board"] as const;
export type BoardScope = (typeof BOARD_SCOPES)[number];

/** A key that is missing leaves its part of the settings as it was. */
export interface DaevanionPatch
  extends Partial<Pick<DaevanionSettings, "classKey" | "then" | "mode" | "scope">> {
  /** One class's points, level and goal. */
  readonly plan?: OfClass<{
    readonly bars?: Partial<ClassPlan["bars"]>;
    readonly level?: ClassPlan["level"];
    readonly goal?: ClassPlan["goal"];
  }>;
  /** The boards of older versions by class key, taken once. */
  readonly migrate?: Readonly<Record<string, OpenBoards>>;
  readonly sets?: OfClass<SetChanges>;
  readonly boards?: OfClass<NodeChanges>;
}

type OfClass<Change> = Change & { readonly classKey: string };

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
  const { classes: entries, migrated, ...plain } = recordOf<DaevanionSettings>(stored);
  const base = withPlainChanges(DEFAULT_DAEVANION, plain, catalog);
  let classes: DaevanionSettings["classes"] = {};
  for (const [key, entry] of Object.entries(recordOf(entries))) {
    const known = catalog.classes.get(key);
    if (!known) continue;
    const own = { ...classSetsFrom(entry, known, now), ...planFrom(entry, base, catalog) };
    classes = withEntry(classes, key, own);
  }
  return {
    ...base,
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
  const patch = recordOf<DaevanionPatch>(sent);
  let { classes } = base;
  const isMoving = isRecord(patch.migrate) && !base.migrated;
  if (isMoving) classes = withOldBoards(classes, patch.migrate, catalog, now);
  classes = withClassChange(classes, patch.sets, withSetChanges, catalog, now);
  classes = withClassChange(classes, patch.boards, withOpenNodes, catalog, now);
  const withPlan: ClassChange = (_, plan, { key }) => planFrom(plan, planOf(base, key), catalog);
  classes = withClassChange(classes, patch.plan, withPlan, catalog, now);
  return {
    ...withPlainChanges(base, recordOf<DaevanionSettings>(sent), catalog),
    classes,
    migrated: base.migrated || isMoving,
  };
}

/** For what a class has no part of its own, that which held for all. */
export function planOf(
  { classes, bars, level, goal }: Pick<DaevanionSettings, "classes" | keyof ClassPlan>,
  classKey: string,
): ClassPlan {
  return { bars, level, goal, ...ownPlanOf(classes[classKey] ?? NO_SETS) };
}

const ownPlanOf = ({ sets: _sets, active: _active, ...plan }: ClassEntry): Partial<ClassPlan> =>
  plan;

/** Everything but the sets: whatever breaks its rule stays as it was. */
function withPlainChanges(
  base: DaevanionSettings,
  patch: Sent<DaevanionSettings>,
  catalog: BuildsCatalog,
): DaevanionSettings {
  return {
    ...base,
    classKey:
      patch.classKey === null
        ? null
        : (catalog.classes.get(patch.classKey as string)?.key ?? base.classKey),
    bars: barsFrom(patch.bars, base.bars),
    ...("goal" in patch && { goal: goalFrom(patch.goal, catalog) }),
    // biome-ignore lint/suspicious/noThenProperty: a word, never called
    then: isOneOf(AFTER_GOAL, patch.then) ? patch.then : base.then,
    mode: patch.mode === null || isOneOf(FILL_MODES, patch.mode) ? patch.mode : base.mode,
    scope: isOneOf(BOARD_SCOPES, patch.scope) ? patch.scope : base.scope,
    level: levelFrom(patch.level, base.level),
  };
}

/** Only what is sent: the rest goes on following what holds for all classes. */
function planFrom(sent: unknown, kept: ClassPlan, catalog: BuildsCatalog): Partial<ClassPlan> {
  const plan = recordOf<ClassPlan>(sent);
  const { bars, level } = plan;
  return {
    ...("goal" in plan && { goal: goalFrom(plan.goal, catalog) }),
    ...(isRecord(bars) && { bars: barsFrom(bars, kept.bars) }),
    ...((level === null || typeof level === "number") && { level: levelFrom(level, kept.level) }),
  };
}

function barsFrom(sent: unknown, kept: ClassPlan["bars"]): ClassPlan["bars"] {
  const { points, ariel, azphel } = recordOf<ClassPlan["bars"]>(sent);
  return {
    points: bounded(points, 0, BAR_MAX.points, kept.points),
    ariel: bounded(ariel, 0, BAR_MAX.ariel, kept.ariel),
    azphel: bounded(azphel, 0, BAR_MAX.azphel, kept.azphel),
  };
}

function levelFrom(sent: unknown, kept: ClassPlan["level"]): ClassPlan["level"] {
  return bounded(sent, 1, LEVEL_MAX, kept);
}

/** Null unsets a number, and what is no number leaves it as it was. */
function bounded(value: unknown, low: number, high: number, kept: number | null): number | null {
  return value === null ? null : (clamped(value, low, high) ?? kept);
}

/** Answers the parts of a class's entry that a request replaces. */
type ClassChange = (...args: Parameters<typeof withSetChanges>) => Partial<ClassEntry>;

function withClassChange(
  classes: DaevanionSettings["classes"],
  sent: unknown,
  changed: ClassChange,
  catalog: BuildsCatalog,
  now: string,
): DaevanionSettings["classes"] {
  const { classKey } = recordOf<OfClass<unknown>>(sent);
  const known = catalog.classes.get(classKey as string);
  if (!known) return classes;
  const kept = classes[known.key] ?? NO_SETS;
  return withEntry(classes, known.key, { ...kept, ...changed(kept, sent, known, now) });
}

function withEntry(
  classes: DaevanionSettings["classes"],
  key: string,
  entry: ClassEntry,
): DaevanionSettings["classes"] {
  const { [key]: _, ...others } = classes;
  const isEmpty = entry.sets.length === 0 && Object.keys(ownPlanOf(entry)).length === 0;
  return isEmpty ? others : { ...classes, [key]: entry };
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
    if (!known || moved[key]?.sets.length) continue;
    const boards = setBoardsFrom(entries, known);
    if (Object.keys(boards).length === 0) continue;
    const set = { id: firstSetId(key), name: FIRST_SET, boards, createdAt: now, updatedAt: now };
    moved[key] = { ...moved[key], ...withActive([set], set.id) };
  }
  return moved;
}
