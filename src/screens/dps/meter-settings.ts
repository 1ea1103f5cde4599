import { DEFAULT_METER_SETTINGS, type MeterSettings } from "../../../shared/meter/settings";
import { bridge } from "../../bridge";
import type { SettingsSource } from "../../records/use-settings";

/** No other page changes them, so nothing pushes them. */
export const METER_SETTINGS: SettingsSource<MeterSettings> = {
  listen: () => () => {},
  ask: () => bridge.getMeterSettings(),
  send: patch => bridge.setMeterSettings(patch),
  defaults: DEFAULT_METER_SETTINGS,
};
