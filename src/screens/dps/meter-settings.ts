import {
  DEFAULT_METER_SETTINGS,
  type MeterSettings,
  sanitise,
} from "../../../shared/meter/settings";
import { bridge } from "../../bridge";
import { type OptimisticStore, optimisticStore } from "../../records/optimistic-store";
import type { ChangeSettings } from "../../records/use-settings";

/** No other page changes them, so nothing pushes them. */
export const meterSettings: OptimisticStore<
  MeterSettings,
  Partial<MeterSettings>
> = optimisticStore({
  start: DEFAULT_METER_SETTINGS,
  ask: () => bridge.getMeterSettings(),
  apply: (kept, patch) => sanitise(patch, kept),
  send: patch => bridge.setMeterSettings(patch),
});

export const changeMeterSettings: ChangeSettings<MeterSettings> = make =>
  meterSettings.change(make(meterSettings.now()));
