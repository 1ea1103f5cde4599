import { expect, test } from "vitest";
import { compactForm, compactNumber, formatInt, intForm, percentOf, rateForm } from "./numbers";

test.each([
  [formatInt, 12_344.5, "12,345"],
  [formatInt, 99_999_999, "99,999,999"],
  [formatInt, 100_000_000, "100.0M"],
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

test.each([
  [intForm, [104_800_000, 95_406_014, 49_999, 0], "104.8M 95.4M <0.1M 0"],
  [intForm, [99_999_999, 12], "99,999,999 12"],
  [rateForm, [10_000_000, 9_999_999], "10.00M 10.00M"],
  [rateForm, [10_460_000, 471_000, 42_000], "10.46M 0.47M 0.04M"],
  [rateForm, [9_999_999, 12.5], "9,999,999 13"],
  [compactForm, [1_030_000, 980_200, 45_000], "1.03M 0.98M 0.05M"],
])("a column has the form of its greatest number: %o of %o", (form, column, text) => {
  expect(column.map(form(column)).join(" ")).toBe(text);
});

test("a share rounds half up, and nothing has no share", () => {
  expect([percentOf(1, 3), percentOf(1, 200), percentOf(3, 0)]).toEqual(["33%", "1%", "—"]);
});
