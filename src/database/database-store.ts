import {
  type DatabasePatch,
  type DatabaseSettings,
  DEFAULT_DATABASE,
  sanitiseDatabase,
} from "../../shared/database/settings";
import { bridge } from "../bridge";
import { optimisticStore, useOptimisticStore } from "../records/optimistic-store";

const store = optimisticStore<DatabaseSettings, DatabasePatch>({
  start: DEFAULT_DATABASE,
  ask: () => bridge.getDatabase(),
  apply: (kept, patch) => sanitiseDatabase(patch, kept),
  send: patch => bridge.setDatabase(patch),
});

/** Shows at once, and stays when it can't be written: then the tab says so. */
export const changeDatabase = store.change;

export const databaseNow = store.now;

export const useDatabase = () => useOptimisticStore(store);

/** Reads the settings before anybody shows them: only they tell which section the tab opens. */
export function readDatabaseEarly(): void {
  const stop = store.subscribe(() => stop());
}
