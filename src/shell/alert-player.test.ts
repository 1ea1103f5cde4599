// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { startMainProcess } from "../../tests/main-process";
import { bridge } from "../bridge";
import { listenForAlerts } from "./alert-player";

const NOW = Date.parse("2026-10-20T18:20:00Z");

beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test("a countdown falls silent when its timer is deleted", async () => {
  const spoken: string[] = [];
  vi.stubGlobal("SpeechSynthesisUtterance", function (this: object, text: string) {
    spoken.push(text);
  });
  const start = new Date(NOW + 12_000).toISOString();
  const tea = { name: "Tea", rule: { type: "once", clock: "utc", start }, minutes: 0 };
  startMainProcess({ timers: { countdown10: true, speak: true, custom: [tea] } });
  const stop = listenForAlerts();
  await bridge.getTimers();
  await bridge.getSettingsState();
  await vi.advanceTimersByTimeAsync(4000);
  expect(spoken).toEqual(["ten", "nine", "eight"]);
  await bridge.setTimerSettings({ custom: [] });
  await vi.advanceTimersByTimeAsync(20_000);
  expect(spoken).toHaveLength(3);
  stop();
});
