import { BUILDS_CATALOG } from "../../shared/catalog/builds-catalog";
import {
  applyDaevanionPatch,
  type DaevanionPatch,
  type DaevanionSettings,
  DEFAULT_DAEVANION,
} from "../../shared/daevanion/settings";
import { bridge } from "../bridge";
import { optimisticStore, useOptimisticStore } from "../records/optimistic-store";

const store = optimisticStore<DaevanionSettings, DaevanionPatch>({
  start: DEFAULT_DAEVANION,
  ask: () => bridge.getDaevanion(),
  apply: (kept, patch) => applyDaevanionPatch(kept, patch, BUILDS_CATALOG),
  send: patch => bridge.setDaevanion(patch),
});

/** Shows at once, whatever the disk says. */
export const changeDaevanion = store.change;

/** The settings as they are after the last change, which may not have been drawn yet. */
export const daevanionNow = store.now;

/** Every page that shows or changes boards follows this one record. */
export const useDaevanion = () => useOptimisticStore(store);
