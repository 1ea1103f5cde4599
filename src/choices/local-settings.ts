import {
  type BuildsSettings,
  DEFAULT_BUILDS,
  isBuildsSettings,
  sanitiseBuilds,
} from "../../shared/builds/settings";
import { BUILDS_CATALOG } from "../../shared/catalog/builds-catalog";
import {
  applyDaevanionPatch,
  type DaevanionSettings,
  DEFAULT_DAEVANION,
} from "../../shared/daevanion/settings";
import {
  type DatabaseSettings,
  DEFAULT_DATABASE,
  sanitiseDatabase,
} from "../../shared/database/settings";
import { LAYERS } from "../../shared/map/layers";
import { applyMapPatch, DEFAULT_MAP, type MapSettings } from "../../shared/map/settings";

/**
 * Settings kept in the page's memory, for a page without a main process behind it.
 * The sanitisers bring the game's data with them, so load this only when it's needed.
 */
export let localDatabase: DatabaseSettings = DEFAULT_DATABASE;
export let localBuilds: BuildsSettings = DEFAULT_BUILDS;
export let localMap: MapSettings = DEFAULT_MAP;
export let localDaevanion: DaevanionSettings = DEFAULT_DAEVANION;

export function setLocalDatabase(patch: unknown): DatabaseSettings {
  localDatabase = sanitiseDatabase(patch, localDatabase);
  return localDatabase;
}

export function setLocalBuilds(patch: unknown): BuildsSettings {
  localBuilds = sanitiseBuilds(patch, localBuilds, BUILDS_CATALOG);
  return localBuilds;
}

export function setLocalMap(patch: unknown): MapSettings {
  localMap = applyMapPatch(localMap, patch, LAYERS);
  return localMap;
}

export function setLocalDaevanion(patch: unknown): DaevanionSettings {
  localDaevanion = applyDaevanionPatch(localDaevanion, patch, BUILDS_CATALOG);
  return localDaevanion;
}

/** The first read takes over the boards that the builds settings once kept. */
export async function readLocalDaevanion(
  readBuilds: () => Promise<unknown>,
): Promise<DaevanionSettings> {
  if (localDaevanion.migrated) return localDaevanion;
  const builds = await readBuilds().catch(() => null);
  // Another read may have got here first.
  if (!localDaevanion.migrated) {
    setLocalDaevanion({ migrate: isBuildsSettings(builds) ? builds.boards : {} });
  }
  return localDaevanion;
}
