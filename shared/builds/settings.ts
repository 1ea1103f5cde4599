import type { BuildsCatalog } from "../catalog/builds";
import { type OpenBoards, setBoardsFrom } from "../daevanion/board-sets";
import { firstOfEachId, isRecord, listOf, recordOf } from "../untrusted";
import { type OwnBuild, ownBuildFrom } from "./build";

export interface BuildsSettings {
  /** Ids of starred builds, the newest star last. */
  readonly favourites: readonly string[];
  /** The user's own builds. */
  readonly mine: readonly OwnBuild[];
  /**
   * Open board nodes by class key and board id, from before the board planner kept
   * its own settings. Nothing writes them any more.
   */
  readonly boards: Readonly<Record<string, OpenBoards>>;
}

export interface BuildsPatch {
  /** The whole list, or which ids to add (true) and remove (false). */
  readonly favourites?: readonly string[] | Readonly<Record<string, boolean>>;
  /** The whole list, or an id to remove and then a build to save. */
  readonly mine?: readonly OwnBuild[] | { readonly remove?: string; readonly save?: OwnBuild };
  readonly boards?: Readonly<Record<string, OpenBoards>>;
}

export const DEFAULT_BUILDS: BuildsSettings = { favourites: [], mine: [], boards: {} };

/** The form of any build's id: shipped, a top player's or the user's own. */
export const BUILD_ID = /^[A-Za-z0-9][A-Za-z0-9_.:-]{0,95}$/;
const MAX_FAVOURITES = 500;
export const MAX_MINE = 40;

export function isBuildsSettings(value: unknown): value is BuildsSettings {
  return isRecord<BuildsSettings>(value) && Array.isArray(value.mine) && isRecord(value.boards);
}

export function readBuildsSettings(stored: unknown, catalog: BuildsCatalog): BuildsSettings {
  const { favourites, mine, boards } = recordOf<BuildsSettings>(stored);
  const lists = { favourites: listOf(favourites), mine: listOf(mine), boards };
  return sanitiseBuilds(lists, DEFAULT_BUILDS, catalog);
}

export function sanitiseBuilds(
  sent: unknown,
  base: BuildsSettings,
  catalog: BuildsCatalog,
): BuildsSettings {
  const patch = recordOf<BuildsPatch>(sent);
  let { favourites, mine } = base;

  if (Array.isArray(patch.favourites)) {
    favourites = [...new Set(patch.favourites.filter(isBuildId))].slice(-MAX_FAVOURITES);
  } else if (isRecord(patch.favourites)) {
    favourites = toggled(favourites, patch.favourites);
  }

  if (Array.isArray(patch.mine)) {
    const read = (entry: unknown) => ownBuildFrom(entry, catalog);
    mine = [...firstOfEachId(patch.mine, read, MAX_MINE).values()];
  } else if (isRecord<Exclude<BuildsPatch["mine"], readonly OwnBuild[]>>(patch.mine)) {
    const { remove, save } = patch.mine;
    if (mine.some(build => build.id === remove)) {
      mine = mine.filter(build => build.id !== remove);
      favourites = favourites.filter(id => id !== remove);
    }
    const saved = ownBuildFrom(save, catalog);
    if (saved) mine = withBuild(mine, saved);
  }

  return { favourites, mine, boards: mergedBoards(base.boards, recordOf(patch.boards), catalog) };
}

function isBuildId(value: unknown): value is string {
  return typeof value === "string" && BUILD_ID.test(value);
}

function toggled(
  favourites: readonly string[],
  changes: Readonly<Record<string, unknown>>,
): string[] {
  const starred = new Set(favourites);
  for (const [id, star] of Object.entries(changes)) {
    if (!isBuildId(id)) continue;
    if (star === false) starred.delete(id);
    else if (star === true && starred.size < MAX_FAVOURITES) starred.add(id);
  }
  return [...starred];
}

/** A build that is there already keeps its place and its day of making. */
function withBuild(mine: readonly OwnBuild[], saved: OwnBuild): readonly OwnBuild[] {
  if (mine.some(build => build.id === saved.id)) {
    return mine.map(build =>
      build.id === saved.id ? { ...saved, createdAt: build.createdAt } : build,
    );
  }
  return mine.length < MAX_MINE ? [...mine, saved] : mine;
}

function mergedBoards(
  kept: BuildsSettings["boards"],
  sent: Readonly<Record<string, unknown>>,
  catalog: BuildsCatalog,
): BuildsSettings["boards"] {
  const boards: Record<string, OpenBoards> = {};
  for (const key of new Set([...Object.keys(kept), ...Object.keys(sent)])) {
    const known = catalog.classes.get(key);
    if (!known) continue;
    const open = setBoardsFrom({ ...kept[key], ...recordOf(sent[key]) }, known);
    if (Object.keys(open).length > 0) boards[key] = open;
  }
  return boards;
}
