import { BUILDS_CATALOG } from "../../shared/catalog/builds-catalog";
import { FIRST_SET } from "../../shared/daevanion/board-sets";
import {
  applyDaevanionPatch,
  type DaevanionPatch,
  type DaevanionSettings,
  DEFAULT_DAEVANION,
} from "../../shared/daevanion/settings";
import { bridge } from "../bridge";
import { optimisticStore, useOptimisticStore } from "../records/optimistic-store";
import type { BoardKeeper } from "./use-board-changes";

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

/** One of a class's sets, which its first change makes. */
export function keptSet(classKey: string, setId: string): BoardKeeper {
  const setNow = () => store.now().classes[classKey]?.sets.find(({ id }) => id === setId);
  return {
    name: `${classKey} ${setId}`,
    title: setNow()?.name ?? FIRST_SET,
    now: () => setNow()?.boards,
    set: boards => void changeDaevanion({ boards: { classKey, setId, name: FIRST_SET, boards } }),
  };
}

/** Every page that shows or changes boards follows this one record. */
export const useDaevanion = () => useOptimisticStore(store);
