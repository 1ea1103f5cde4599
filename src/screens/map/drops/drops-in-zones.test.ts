import { expect, test } from "vitest";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { testRow } from "../../../../shared/map/test-items";
import { type DropTables, dropsIn } from "./drops-in-zones";

const boss = testRow("fieldBoss", "7", { facts: { npc: 7 } });
const twin = testRow("elite", "7", { facts: { npc: 7 } });

test("a drop names its item, and the search finds all who drop it", () => {
  const ring = { name: "Ring", grade: "Legend", gradeName: "Epic" } as ItemRecord;
  const tables: DropTables = {
    chunk: {
      monsters: [
        [7, "Boss", null, null, 0],
        [7, "Boss", null, null, 0, "Reward cube"],
      ],
      items: { 11: [0, 2.5], 12: [0, 40], 13: [1, 5] },
    },
    items: new Map([[11, ring]]),
  };
  const rows = [boss, testRow("dungeon", "1"), twin];
  const zones = { verteron: { zone: "verteron", counts: {}, rows }, poeta: "failed" } as const;
  const drops = dropsIn(zones, tables);
  expect(drops.of(7)).toEqual([
    { id: 12, name: null, grade: null, gradeName: null, rate: 40 },
    { id: 11, name: "Ring", grade: "legend", gradeName: "Epic", rate: 2.5 },
  ]);
  expect(drops.items()).toEqual([{ id: 11, name: "Ring", rows: [boss, twin] }]);
});
