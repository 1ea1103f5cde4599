// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { startMainProcess } from "../../tests/main-process";
import { bridge } from "../bridge";
import { listenForAlerts } from "./alert-player";

/**
 * Every start below is counted from this moment, so the fake clock must be set to it before
 * anything runs.
 */
const NOW = Date.parse("2026-10-20T18:20:00Z");

beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
});
// Takes the stubbed speech and audio classes away again, so they don't reach the next test.
afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test("a countdown falls silent when its timer is deleted", async () => {
  const spoken: string[] = [];
  // Notes each word as its utterance is built. An arrow function wouldn't do here, since it can't
  // be called with `new`.
  vi.stubGlobal("SpeechSynthesisUtterance", function (this: object, text: string) {
    spoken.push(text);
  });
  // Twelve seconds ahead: "ten" is due after two, "nine" after three and "eight" after four, where
  // the test stops the clock.
  const start = new Date(NOW + 12_000).toISOString();
  const tea = { name: "Tea", rule: { type: "once", clock: "utc", start }, minutes: 0 };
  startMainProcess({ timers: { countdown10: true, speak: true, custom: [tea] } });
  const stop = listenForAlerts();
  await bridge.getTimers();
  await bridge.getSettingsState();
  await vi.advanceTimersByTimeAsync(4000);
  expect(spoken).toEqual(["ten", "nine", "eight"]);
  await bridge.setTimerSettings({ custom: [] });
  // Long enough for the seven words that were left, had the countdown gone on.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(spoken).toHaveLength(3);
  stop();
});

test("tones of one moment overlap, and each ends with the wish to hear it", async () => {
  const sounds: string[] = [];
  // `connect` answers its target, as in Web Audio, so nodes can be chained.
  const node = { connect: (to: object) => to, start() {}, stop() {} };
  const param = { setValueAtTime() {}, exponentialRampToValueAtTime() {} };
  // A constructor that returns an object gives that object to `new`, so these stubs need no
  // prototype.
  vi.stubGlobal("AudioContext", function (this: object) {
    return { currentTime: 0, resume() {}, suspend() {} };
  });
  vi.stubGlobal("OscillatorNode", function (this: object) {
    return { ...node, frequency: param };
  });
  vi.stubGlobal("GainNode", function (this: object, context: object, options?: object) {
    // The speaker of a whole tone, not a note's own envelope.
    if (options) sounds.push("begins");
    // Only here is there a `setTargetAtTime`, the call by which a tone is faded out early.
    const gain = { ...param, setTargetAtTime: () => sounds.push("ends") };
    return { ...node, context, gain };
  });
  const start = new Date(NOW + 60_000).toISOString();
  const rule = { type: "once", clock: "utc", start };
  // Two timers with one start, so their alerts come at the same moment.
  const custom = ["Tea", "Eggs"].map(name => ({ name, rule, minutes: 0 }));
  startMainProcess({ timers: { repeat: 6, custom } });
  const stop = listenForAlerts();
  const { settings } = await bridge.getTimers();
  await bridge.getSettingsState();
  await vi.advanceTimersByTimeAsync(61_000);
  // A change of settings that leaves both timers wanted must not end a tone.
  await bridge.setTimerSettings({ volume: 60 });
  expect(sounds).toEqual(["begins", "begins"]);
  // Deletes Tea alone. Eggs is sent back as the main process gave it, so its id still matches the
  // tone that sounds.
  await bridge.setTimerSettings({ custom: settings.custom.slice(1) });
  expect(sounds).toEqual(["begins", "begins", "ends"]);
  stop();
});
