import { expect, test } from "vitest";
import { HOUR, MINUTE } from "../units";
import { timerChip } from "./chips";
import { agoWords, chipCountdownWords, stampFade, zoomWords } from "./words";

test.each([
  [-5, "0 s"],
  [59_400, "59 s"],
  [59_500, "1 m"],
  [125 * MINUTE, "2 h 05 m"],
  [24 * HOUR, "1 d"],
  [50 * HOUR, "2 d 2 h"],
])("a countdown of %i ms reads %s", (milliseconds, words) => {
  expect(chipCountdownWords(milliseconds)).toBe(words);
});

test.each([
  [59_999, "just now"],
  [HOUR, "1 h ago"],
  [90 * MINUTE, "1 h 30 min ago"],
])("%i ms ago reads %s", (milliseconds, words) => {
  expect(agoWords(milliseconds)).toBe(words);
});

test.each([
  [0, "1×"],
  [-1, "0.5×"],
  [0.26, "1.2×"],
])("%d steps in read %s", (steps, words) => {
  expect(zoomWords(-3 + steps, -3)).toBe(words);
});

const running = { start: 0, end: HOUR };
const next = [{ start: 3 * HOUR, end: 4 * HOUR }];

test.each([
  ["an open portal", 4, running, { text: "PORTAL · 6 m left", tone: "live" }],
  ["its last minutes", 9, running, { text: "PORTAL · 1 m left", tone: "live ending" }],
  ["what runs on after it", 11, running, { text: "LIVE · 49 m left", tone: "live" }],
  ["a later window", 60, null, { text: "in 2 h 00 m", tone: "" }],
])("a timer's chip tells %s", (_, minute, window, chip) => {
  const state = { running: window, next };
  expect(timerChip({ portal: 10 }, state, minute * MINUTE)).toEqual(chip);
});

test.each([
  [-30_000, 1],
  [-2 * MINUTE, undefined],
  [1.5 * HOUR, 0.51],
  [2 * HOUR, undefined],
])("a stamp %i ms old shows at %s", (age, opacity) => {
  const now = 10 * HOUR;
  expect(stampFade(now - age, now, 2)?.opacity).toBe(opacity);
});
