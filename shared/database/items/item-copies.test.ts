import { expect, test } from "vitest";
import items from "#data/database/items.json";
import { copyGroups, copyRows, itemKey, raceBlindKey, statsDiffer } from "./item-copies";
import type { ItemRecord } from "./items";

const [SWORD] = items as [ItemRecord];
const copy = (id: number, changes: Partial<ItemRecord> = {}): ItemRecord => ({
  ...SWORD,
  id,
  ...changes,
});

test("copies share a row, which shows the lowest id that comes from somewhere", () => {
  const copies = [copy(9), copy(3, { sources: [] }), copy(5, { maxEnchant: 99 })];
  const other = copy(4, { name: "Another" });
  const rows = copyRows([copies[0], other, ...copies.slice(1)] as ItemRecord[]);
  expect(rows).toEqual([
    { item: copies[2], items: copies },
    { item: other, items: [other] },
  ]);
  expect(rows.map(({ items }) => statsDiffer(items))).toEqual([true, false]);
  const groups = copyGroups(copies);
  expect(groups.idsOf(groups.keyOf(9) ?? "")).toEqual([3, 5, 9]);
  expect(groups.keyOf(4)).toBeNull();
});

test("an item's twins of both factions share a key that knows no race", () => {
  const elyos = copy(1, { race: "Elyos", name: "True Dragon Lord" });
  const asmodian = copy(2, { race: "Asmodians", name: "Star Dragon Lord" });
  expect(itemKey(elyos)).not.toBe(itemKey(asmodian));
  expect(raceBlindKey(elyos)).toBe(raceBlindKey(asmodian));
  // What both may use is told apart by its name.
  expect(raceBlindKey(copy(3))).not.toBe(raceBlindKey(copy(4, { name: "Another" })));
});
