import { type OptimisticStore, optimisticStore, useOptimisticStore } from "./optimistic-store";
import type { ChangeSettings, SettingsSource } from "./use-settings";

export interface OptimisticSettings<Settings> extends OptimisticStore<Settings, Partial<Settings>> {
  /** Makes a patch of the newest settings, and sends it. */
  readonly changeBy: ChangeSettings<Settings>;
}

/** What `useSettings` shows once it is answered, shown at once: for the tab where the player changes it. */
export function optimisticSettings<Settings>(
  source: SettingsSource<Settings>,
  sanitise: (patch: unknown, kept: Settings) => Settings,
): OptimisticSettings<Settings> {
  const store = optimisticStore<Settings, Partial<Settings>>({
    ...source,
    start: source.defaults,
    apply: (kept, patch) => sanitise(patch, kept),
  });
  return { ...store, changeBy: make => store.change(make(store.now())) };
}

/** `settings` are null until they have been read. */
export function useOptimisticSettings<Settings>(store: OptimisticSettings<Settings>) {
  const { value, status } = useOptimisticStore(store);
  return { settings: status === "ready" ? value : null, change: store.changeBy };
}
