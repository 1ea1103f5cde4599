import { expect, test } from "vitest";
import { type DatabaseSettings, readDatabaseSettings, sanitiseDatabase } from "./settings";

const kept: DatabaseSettings = { sub: "pets", prices: { 7: 70 } };

test.each([
  ["a sub-tab", { sub: "calculators" }, { sub: "calculators" }],
  ["one that moved", { sub: "classes" }, { sub: "items" }],
  ["no sub-tab", { sub: "constructor" }, {}],
  [
    "prices rounded and capped",
    { prices: { 1: 2.5, 2: 2.4, 3: 2e12, 4: 0 } },
    { prices: { 1: 3, 2: 2, 3: 1e12, 4: 0, 7: 70 } },
  ],
  [
    "values that are no price",
    { prices: { 1: -1, 2: "500", 3: true, 4: Number.NaN, 5: 1 / 0 } },
    {},
  ],
  ["ids of no item", { prices: { 0: 1, "0123": 1, 12345678901: 1, "-5": 1, "1e3": 1 } }, {}],
  ["a forgotten price", { prices: { 7: null, 8: null } }, { prices: {} }],
  ["a list", [1, 2], {}],
])("a database patch: %s", (_, patch, changes) => {
  expect(sanitiseDatabase(patch, kept)).toEqual({ ...kept, ...changes });
});

test("2000 prices fit, those of the lowest ids first", () => {
  const ids = Array.from({ length: 2001 }, (_, n) => 100 + n);
  const full = readDatabaseSettings({ prices: Object.fromEntries(ids.map(id => [id, 1])) });
  const holds = (patch: object, id: number) =>
    sanitiseDatabase({ prices: patch }, full).prices[id] !== undefined;
  expect(Object.keys(full.prices)).toHaveLength(2000);
  expect(full.prices[2100]).toBeUndefined();
  expect(holds({ 100: null, 9000: 5 }, 9000)).toBe(true);
  expect(holds({ 50: 5, 200: null }, 50)).toBe(false);
  expect(sanitiseDatabase({ prices: { 100: 9 } }, full).prices[100]).toBe(9);
});
