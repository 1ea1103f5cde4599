import { beforeEach, expect, test, vi } from "vitest";
import { DEFAULT_BUILDS } from "../shared/builds/settings";
import { DEFAULT_MAP } from "../shared/map/settings";
import { defaultTimerSettings } from "../shared/timers/settings";
import type { TimerSettings, TimersView } from "../shared/timers/types";
import { browserFallbackBridge, completeBridge } from "./standby-bridge";

// Each test is a page that has just loaded.
beforeEach(() => vi.resetModules());

test("timer settings are whole, whatever the main process sent", async () => {
  const sent = { region: "la", volume: 5 } as TimerSettings;
  const whole = { ...defaultTimerSettings(), region: "la", volume: 5 };
  const heard = vi.fn();
  const bridge = completeBridge({
    getTimers: async () => ({ file: { timers: [] }, settings: sent }) as unknown as TimersView,
    setTimerSettings: async () => sent,
    onTimerSettings: listener => {
      listener(sent);
      return () => {};
    },
  });
  bridge.onTimerSettings(heard);
  expect(heard).toHaveBeenCalledWith(whole);
  expect(await bridge.setTimerSettings({})).toEqual(whole);
  expect(await bridge.getTimers()).toMatchObject({ settings: whole, notifications: true });
  expect(await completeBridge({}).getTimers()).toMatchObject({ notifications: false });
});

test("an overlay that only knows its height can still tell it", () => {
  const overlayHeight = vi.fn();
  completeBridge({ overlayHeight }).overlaySize({ width: 360, height: 120 });
  expect(overlayHeight).toHaveBeenCalledWith(120);
});

test("without a main process the page keeps map settings itself", async () => {
  const bridge = browserFallbackBridge();
  const changed = await bridge.setMap({ names: false, checkHours: 3 });
  expect(changed).toEqual({ ...DEFAULT_MAP, names: false });
  expect(await bridge.getMap()).toEqual(changed);
});

test("two reads at once take the boards over from the builds settings once", async () => {
  const boards = { gladiator: { 11: [110098] } };
  const bridge = completeBridge({ getBuildSettings: async () => ({ ...DEFAULT_BUILDS, boards }) });
  const [first, second] = await Promise.all([bridge.getDaevanion(), bridge.getDaevanion()]);
  expect(first.classes.gladiator?.sets).toHaveLength(1);
  expect(second).toBe(first);
});
