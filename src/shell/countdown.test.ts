import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { TimerAlert } from "../../shared/timers/types";
import { startCountdown, stopCountdown, stopCountdowns } from "./countdown";

const START = 100_000;
const ALERT = { id: "artifact-siege", start: START, volume: 70, speak: true } as TimerAlert;

const spoken: string[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal("speechSynthesis", {
    speak: ({ text }: { text: string }) => spoken.push(`${(START - Date.now()) / 1000} ${text}`),
  });
  vi.stubGlobal(
    "SpeechSynthesisUtterance",
    class {
      constructor(readonly text: string) {}
    },
  );
});
afterEach(() => {
  stopCountdowns();
  spoken.length = 0;
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test("a countdown says the seconds that are left, once however often it is told", () => {
  vi.setSystemTime(START - 4500);
  startCountdown(ALERT);
  startCountdown(ALERT);
  vi.runAllTimers();
  expect(spoken).toEqual(["4 four", "3 three", "2 two", "1 one"]);
});

test("a computer that slept through a start doesn't count down to it when it wakes", () => {
  vi.setSystemTime(START - 20_000);
  startCountdown(ALERT);
  vi.setSystemTime(START + 60_000);
  vi.runAllTimers();
  expect(spoken).toEqual([]);
});

test("countdowns run side by side, each until it is called off", () => {
  vi.setSystemTime(START - 4500);
  const raid = { ...ALERT, id: "raid", start: START + 5000 };
  startCountdown(raid);
  startCountdown(ALERT);
  vi.advanceTimersByTime(1500);
  expect(spoken.splice(0)).toEqual(["4 nine", "4 four", "3 eight", "3 three"]);
  stopCountdown(raid);
  vi.runAllTimers();
  expect(spoken).toEqual(["2 two", "1 one"]);
});

test("a page that goes away falls silent", () => {
  vi.setSystemTime(START - 60_000);
  startCountdown(ALERT);
  startCountdown({ ...ALERT, id: "siege-bosses" });
  stopCountdowns();
  vi.runAllTimers();
  expect(spoken).toEqual([]);
});
