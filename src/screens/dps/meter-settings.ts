import {
  DEFAULT_METER_SETTINGS,
  type MeterSettings,
  sanitise,
} from "../../../shared/meter/settings";
import { bridge } from "../../bridge";
import { optimisticSettings } from "../../records/optimistic-settings";

export const meterSettings = optimisticSettings<MeterSettings>(
  {
    // No other page changes them, so nothing pushes them.
    listen: () => () => {},
    ask: () => bridge.getMeterSettings(),
    send: patch => bridge.setMeterSettings(patch),
    defaults: DEFAULT_METER_SETTINGS,
  },
  sanitise,
);
