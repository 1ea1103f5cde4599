import {
  type BuildsPatch,
  type BuildsSettings,
  DEFAULT_BUILDS,
  sanitiseBuilds,
} from "../../../shared/builds/settings";
import { BUILDS_CATALOG } from "../../../shared/catalog/builds-catalog";
import { bridge } from "../../bridge";
import { optimisticStore, useOptimisticStore } from "../../records/optimistic-store";

const store = optimisticStore<BuildsSettings, BuildsPatch>({
  start: DEFAULT_BUILDS,
  ask: () => bridge.getBuildSettings(),
  apply: (kept, patch) => sanitiseBuilds(patch, kept, BUILDS_CATALOG),
  send: patch => bridge.setBuildSettings(patch),
});

/** Shows at once, whatever the disk says. */
export const changeBuilds = store.change;

/** The favourites and the user's own builds: every builds page follows this one record. */
export const useBuildSettings = () => useOptimisticStore(store);
