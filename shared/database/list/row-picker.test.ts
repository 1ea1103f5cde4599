/*
 * Checks `rowPicker` on three small rows: which ones a typed text finds under each `ids` rule, and
 * how the order and the extra condition work together.
 */
import { expect, test } from "vitest";
import { compareText } from "./compare-text";
import { rowPicker } from "./row-picker";
import type { SearchRule } from "./search";

/**
 * 210 begins the id 2100075 and also stands in the kind "Ore 210", so each `ids` rule gives
 * another result.
 */
const ROWS = [
  { id: 2100075, name: "Red Stone", kind: "Gem" },
  { id: 31021, name: "Gem of Dawn", kind: "Ore 210" },
  { id: 7, name: "émeraude", kind: "Gem" },
];

const picker = (search?: SearchRule) =>
  rowPicker<(typeof ROWS)[number], "name" | "id">({
    texts: ({ name, kind }) => [name, kind],
    ids: ({ id }) => [id],
    search,
    orders: { name: (a, b) => compareText(a.name, b.name), id: (a, b) => b.id - a.id },
  });
const pick = picker();

// " G " holds one letter, too short to search for, so every row stays. "210 ore" is not digits
// alone, so even "only" searches the texts.
test.each<[typed: string, rule: SearchRule, found: number[]]>([
  ["", {}, [7, 31021, 2100075]],
  [" G ", {}, [7, 31021, 2100075]],
  ["gem   RED", {}, [2100075]],
  ["e g", {}, [7, 31021, 2100075]],
  // No word reaches from one text into the next.
  ["stonegem", {}, []],
  ["210", {}, [31021]],
  ["210", { ids: "also" }, [31021, 2100075]],
  ["210", { ids: "only" }, [2100075]],
  ["210 ore", { ids: "only" }, [31021]],
])("a search for '%s' as %o", (typed, rule, found) => {
  const shown = picker(rule)(ROWS, { query: typed, sort: "name" });
  expect(shown.map(({ id }) => id)).toEqual(found);
});

test("every order has the rows that pass", () => {
  const gems = pick(ROWS, { query: "", sort: "id" }, ({ kind }) => kind === "Gem");
  expect(gems.map(({ id }) => id)).toEqual([2100075, 7]);
});
