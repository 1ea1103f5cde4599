import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { TimerAlert } from "../../shared/timers/types";
import { startCountdown, stopCountdowns } from "./countdown";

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

test("a page that goes away falls silent", () => {
  vi.setSystemTime(START - 60_000);
  startCountdown(ALERT);
  startCountdown({ ...ALERT, id: "siege-bosses" });
  vi.advanceTimersByTime(51_000);
  expect(spoken).toEqual(["10 ten", "10 ten", "9 nine", "9 nine"]);
  stopCountdowns();
  vi.runAllTimers();
  expect(spoken).toHaveLength(4);
});
