import { type OverlaySettings, sanitiseOverlay } from "../../../shared/overlays/meter-overlay";
import {
  sanitiseTimersOverlay,
  type TimersOverlaySettings,
} from "../../../shared/overlays/timers-overlay";
import { leaveWayBack } from "../../moments/ways-back";
import { type OptimisticSettings, optimisticSettings } from "../../records/optimistic-settings";
import { DPS_OVERLAY, TIMERS_OVERLAY } from "./window/overlay-settings";

// As the tab changes them; the overlay's own window hears of it by a push.
export const dpsOverlay = optimisticSettings<OverlaySettings>(DPS_OVERLAY, sanitiseOverlay);
export const timersOverlay = optimisticSettings<TimersOverlaySettings>(
  TIMERS_OVERLAY,
  sanitiseTimersOverlay,
);

export function resetDpsPlace(): void {
  const placeOf = ({ x, y }: OverlaySettings) => ({ x, y });
  resetPlace("DPS overlay", dpsOverlay, placeOf, { x: null, y: null });
}

export function resetTimersPlace(): void {
  resetPlace("Timers overlay", timersOverlay, ({ y }) => ({ y }), { y: null });
}

function resetPlace<Settings>(
  name: string,
  store: OptimisticSettings<Settings>,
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
