/*
 * Checks both functions of quiet-hours with tables, including spans over midnight.
 */
import { expect, test } from "vitest";
import { quietFromHour, quietUntilWords } from "./quiet-hours";

// Without an end to keep, 22 + 8 = 30 wraps round to 6.
test.each([
  ["8 hours at first", 22, null, { from: 22, to: 6 }],
  ["the end stays", 20, { from: 22, to: 6 }, { from: 20, to: 6 }],
  ["unless it is the new start", 6, { from: 22, to: 6 }, { from: 6, to: 14 }],
])("quiet hours from another hour: %s", (_, from, quiet, expected) => {
  expect(quietFromHour(from, quiet)).toEqual(expected);
});

// The end hour is no longer quiet: 6:30 gives null for 22 to 6.
test.each([
  [23, { from: 22, to: 6 }, "Quiet until 6:00 AM"],
  [5, { from: 22, to: 6 }, "Quiet until 6:00 AM"],
  [6, { from: 22, to: 6 }, null],
  [13, { from: 12, to: 14 }, "Quiet until 2:00 PM"],
  [13, null, null],
])("at %i:30 with quiet hours %o", (hour, quiet, expected) => {
  expect(quietUntilWords(new Date(2026, 9, 20, hour, 30).getTime(), quiet, true)).toBe(expected);
});
