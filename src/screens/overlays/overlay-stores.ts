import { type OverlaySettings, sanitiseOverlay } from "../../../shared/overlays/meter-overlay";
import {
  sanitiseTimersOverlay,
  type TimersOverlaySettings,
} from "../../../shared/overlays/timers-overlay";
import { leaveWayBack } from "../../moments/ways-back";
import {
  type OptimisticStore,
  optimisticStore,
  useOptimisticStore,
} from "../../records/optimistic-store";
import type { ChangeSettings, SettingsSource } from "../../records/use-settings";
import { DPS_OVERLAY, TIMERS_OVERLAY } from "./window/overlay-settings";

/** An overlay's settings as the tab changes them; the overlay's own window hears of it by a push. */
export interface OverlayStore<Settings> extends OptimisticStore<Settings, Partial<Settings>> {
  readonly make: ChangeSettings<Settings>;
}

export const dpsOverlay = overlayStore<OverlaySettings>(DPS_OVERLAY, sanitiseOverlay);
export const timersOverlay = overlayStore<TimersOverlaySettings>(
  TIMERS_OVERLAY,
  sanitiseTimersOverlay,
);

/** `settings` are null until they have been read. */
export function useOverlayStore<Settings>(store: OverlayStore<Settings>) {
  const { value, status } = useOptimisticStore(store);
  return { settings: status === "ready" ? value : null, change: store.make };
}

export function resetDpsPlace(): void {
  const placeOf = ({ x, y }: OverlaySettings) => ({ x, y });
  resetPlace("DPS overlay", dpsOverlay, placeOf, { x: null, y: null });
}

export function resetTimersPlace(): void {
  resetPlace("Timers overlay", timersOverlay, ({ y }) => ({ y }), { y: null });
}

function resetPlace<Settings>(
  name: string,
  store: OverlayStore<Settings>,
  placeOf: (settings: Settings) => Partial<Settings>,
  first: Partial<Settings>,
) {
  const before = placeOf(store.now());
  void store.change(first);
  leaveWayBack({
    words: `${name} put back to its first place`,
    part: () => placeOf(store.now()),
    undo: () => void store.change(before),
  });
}

function overlayStore<Settings>(
  source: SettingsSource<Settings>,
  sanitise: (patch: unknown, kept: Settings) => Settings,
): OverlayStore<Settings> {
  const store = optimisticStore<Settings, Partial<Settings>>({
    ...source,
    start: source.defaults,
    apply: (kept, patch) => sanitise(patch, kept),
  });
  return { ...store, make: make => store.change(make(store.now())) };
}
