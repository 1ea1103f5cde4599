import { DEFAULT_OVERLAY, type OverlaySettings } from "../../../../shared/overlays/meter-overlay";
import {
  DEFAULT_TIMERS_OVERLAY,
  type TimersOverlaySettings,
} from "../../../../shared/overlays/timers-overlay";
import { bridge } from "../../../bridge";
import type { SettingsSource } from "../../../records/use-settings";

export const DPS_OVERLAY: SettingsSource<OverlaySettings> = {
  listen: listener => bridge.onOverlay(listener),
  ask: () => bridge.getOverlay(),
  send: patch => bridge.setOverlay(patch),
  defaults: DEFAULT_OVERLAY,
};

export const TIMERS_OVERLAY: SettingsSource<TimersOverlaySettings> = {
  listen: listener => bridge.onTimersOverlay(listener),
  ask: () => bridge.getTimersOverlay(),
  send: patch => bridge.setTimersOverlay(patch),
  defaults: DEFAULT_TIMERS_OVERLAY,
};
