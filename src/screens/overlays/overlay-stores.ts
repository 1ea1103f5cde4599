import { type OverlaySettings, sanitiseOverlay } from "../../../shared/overlays/meter-overlay";
import {
  sanitiseTimersOverlay,
  type TimersOverlaySettings,
} from "../../../shared/overlays/timers-overlay";
import { optimisticSettings } from "../../records/optimistic-settings";
import { DPS_OVERLAY, TIMERS_OVERLAY } from "./window/overlay-settings";

// As the tab changes them; the overlay's own window hears of it by a push.
export const dpsOverlay = optimisticSettings<OverlaySettings>(DPS_OVERLAY, sanitiseOverlay);
export const timersOverlay = optimisticSettings<TimersOverlaySettings>(
  TIMERS_OVERLAY,
  sanitiseTimersOverlay,
);
