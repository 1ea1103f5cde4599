import type { CatalogClass } from "../catalog/builds";
import { timedId } from "../timed-id";
import {
  firstOfEachId,
  isoOr,
  isRecord,
  isWhole,
  oneLine,
  recordOf,
  type Sent,
} from "../untrusted";
import { openSetOf } from "./open-set";

/** A named choice of open nodes on the boards of one class. */
export interface BoardSet {
  readonly id: string;
  readonly name: string;
  /** The open nodes by board id; a board with nothing open is absent. */
  readonly boards: OpenBoards;
  readonly createdAt: string;
  readonly updatedAt: string;
}

export type OpenBoards = Readonly<Record<string, readonly number[]>>;

/** The sets of one class, in the user's order. */
export interface ClassSets {
  readonly sets: readonly BoardSet[];
  /** Id of the chosen set; null only without a set. */
  readonly active: string | null;
}

/** What a page changes in the list of a class's sets. */
export interface SetChanges {
  /** Id of a set. */
  readonly remove?: string;
  readonly save?: Omit<BoardSet, "createdAt" | "updatedAt"> & Partial<BoardSet>;
  /** Where a new set goes; left out, to the end. */
  readonly at?: number;
  readonly active?: string;
}

/** The open nodes of some boards of one set, which is made when there is none of that id. */
export interface NodeChanges {
  /** Left out, the active set. */
  readonly setId?: string;
  readonly name?: string;
  readonly boards: OpenBoards;
}

const SET_ID = /^set-[a-z0-9]{6,24}$/;
export const MAX_SETS = 10;
export const SET_NAME_MAX = 24;
/** The name of a set that was made without one. */
export const FIRST_SET = "My boards";

export const NO_SETS: ClassSets = { sets: [], active: null };

export function classSetsFrom(sent: unknown, known: CatalogClass, now: string): ClassSets {
  const { sets: entries, active } = recordOf<ClassSets>(sent);
  const sets = firstOfEachId(entries, entry => boardSetFrom(entry, known, now), MAX_SETS);
  return withActive([...sets.values()], active);
}

export function boardSetFrom(sent: unknown, known: CatalogClass, now: string): BoardSet | null {
  if (!isRecord<BoardSet>(sent) || !isSetId(sent.id)) return null;
  const name = oneLine(sent.name, SET_NAME_MAX);
  if (!name) return null;
  const createdAt = isoOr(sent.createdAt, now);
  return {
    id: sent.id,
    name,
    boards: setBoardsFrom(sent.boards, known),
    createdAt,
    updatedAt: isoOr(sent.updatedAt, createdAt),
  };
}

export function setBoardsFrom(sent: unknown, known: CatalogClass): OpenBoards {
  const entries = recordOf(sent);
  const boards: Record<string, number[]> = {};
  for (const board of known.boards.values()) {
    const open = openSetOf(board, entries[board.id]);
    if (open.length > 0) boards[board.id] = open;
  }
  return boards;
}

/** The sets with the wanted one active, or else the first. */
export function withActive(sets: readonly BoardSet[], wanted: unknown): ClassSets {
  return { sets, active: activeOf(sets, wanted) };
}

function activeOf(sets: readonly BoardSet[], wanted: unknown): string | null {
  return (sets.find(set => set.id === wanted) ?? sets[0])?.id ?? null;
}

/** Removes a set, saves one and chooses the active one, each only where the request says so. */
export function withSetChanges(
  { sets, active }: ClassSets,
  sent: unknown,
  known: CatalogClass,
  now: string,
): ClassSets {
  const change = recordOf<SetChanges>(sent);
  const left = sets.filter(set => set.id !== change.remove);
  // Decided before the save: a removed set that comes back in the same change isn't active again.
  const stays = left.some(set => set.id === active) ? active : null;
  const saved = boardSetFrom(change.save, known, now);
  const changed = saved
    ? withSaved(left, saved, recordOf<BoardSet>(change.save), change.at, now)
    : left;
  return withActive(changed, changed.some(set => set.id === change.active) ? change.active : stays);
}

function withSaved(
  sets: readonly BoardSet[],
  saved: BoardSet,
  sent: Sent<BoardSet>,
  at: unknown,
  now: string,
): readonly BoardSet[] {
  if (sets.some(set => set.id === saved.id)) {
    return sets.map(set =>
      set.id === saved.id ? { ...saved, createdAt: set.createdAt, updatedAt: now } : set,
    );
  }
  if (sets.length >= MAX_SETS) return sets;
  // A set that comes back, as by undoing its removal, keeps its dates.
  const isDated = typeof sent.createdAt === "string";
  const added = isDated ? saved : { ...saved, createdAt: now, updatedAt: now };
  return sets.toSpliced(isWhole(at, 0, sets.length) ? at : sets.length, 0, added);
}

/** Opens and closes nodes of one set, which is made when the class has none of that id. */
export function withOpenNodes(
  { sets, active }: ClassSets,
  sent: unknown,
  known: CatalogClass,
  now: string,
): ClassSets {
  const change = recordOf<NodeChanges>(sent);
  const wanted = isSetId(change.setId) ? change.setId : active;
  const kept = sets.find(set => set.id === wanted);
  if (!kept && sets.length >= MAX_SETS) return { sets, active };
  const base: BoardSet = kept ?? {
    id: wanted ?? newSetId(Date.parse(now)),
    name: oneLine(change.name, SET_NAME_MAX) || FIRST_SET,
    boards: {},
    createdAt: now,
    updatedAt: now,
  };
  const changed: BoardSet = {
    ...base,
    boards: withBoards(base.boards, recordOf(change.boards), known),
    updatedAt: now,
  };
  if (sets.length < 2 && isAsUnmade(changed, known)) return NO_SETS;
  return withActive(
    kept ? sets.map(set => (set === kept ? changed : set)) : [...sets, changed],
    active,
  );
}

/**
 * Whether the set is the one that a class's first change makes, with all its nodes closed again.
 * The next change makes it anew, so a change that is taken back leaves nothing behind.
 */
function isAsUnmade({ id, name, boards }: BoardSet, { key }: CatalogClass): boolean {
  return id === firstSetId(key) && name === FIRST_SET && Object.keys(boards).length === 0;
}

/** Boards that aren't sent keep their nodes as they are. */
function withBoards(
  kept: OpenBoards,
  sent: Readonly<Record<string, unknown>>,
  known: CatalogClass,
): OpenBoards {
  const boards: Record<string, readonly number[]> = {};
  for (const board of known.boards.values()) {
    const open = Object.hasOwn(sent, board.id)
      ? openSetOf(board, sent[board.id])
      : (kept[board.id] ?? []);
    if (open.length > 0) boards[board.id] = open;
  }
  return boards;
}

/** The id of the set that a class's boards of older versions became. */
export function firstSetId(classKey: string): string {
  const letters = classKey.replace(/[^a-z0-9]/g, "").slice(0, 16);
  return `set-${letters.padEnd(6, "0")}mine`;
}

export function newSetId(now?: number, random?: number): string {
  return `set-${timedId(now, random)}`;
}

function isSetId(value: unknown): value is string {
  return typeof value === "string" && SET_ID.test(value);
}
