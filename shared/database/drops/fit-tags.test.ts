import { expect, test } from "vitest";
import { fitTags } from "./fit-tags";

const ROW = { widths: [120, 150], leastWidths: [86, 86], total: 3, chipWidth: 32, gap: 4 };

test.each([
  ["all fit as they are", 400, { count: 2, cap: null }],
  ["the wider one gives way", 300, { count: 2, cap: 140 }],
  ["one has to go", 150, { count: 1, cap: 114 }],
  ["none stays readable", 100, { count: 0, cap: null }],
])("%s", (_, room, fitted) => {
  expect(fitTags(ROW, room)).toEqual(fitted);
});
