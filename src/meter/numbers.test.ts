import { expect, test } from "vitest";
import { compactNumber, formatInt, formatRate, percentOf } from "./numbers";

test.each([
  [formatInt, 12_344.5, "12,345"],
  [formatInt, 99_999_999, "99,999,999"],
  [formatInt, 100_000_000, "100.0M"],
  [formatRate, 9_999_999, "9,999,999"],
  [formatRate, 10_000_000, "10.0M"],
  [compactNumber, -5, "0"],
  [compactNumber, 999.6, "1000"],
  [compactNumber, 1000, "1.0K"],
  [compactNumber, 999_949, "999.9K"],
  [compactNumber, 999_950, "1.00M"],
  [compactNumber, 1_005_000, "1.01M"],
  [compactNumber, 999_994_999, "999.99M"],
  [compactNumber, 999_995_000, "1.00B"],
])("%o of %d", (format, number, text) => {
  expect(format(number)).toBe(text);
});

test("a share rounds half up, and nothing has no share", () => {
  expect([percentOf(1, 3), percentOf(1, 200), percentOf(3, 0)]).toEqual(["33%", "1%", "—"]);
});
