import { expect, test } from "vitest";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { testRow } from "../../../../shared/map/test-items";
import { type DropTables, dropsIn } from "./drops-in-zones";

const boss = testRow("fieldBoss", "7", { facts: { npc: 7 } });
const twin = testRow("elite", "7", { facts: { npc: 7 } });

const cave = testRow("dungeon", "1");

test("a drop names its item, and the search finds all who drop it, also in dungeons", () => {
  const ring = { name: "Ring", grade: "Legend", gradeName: "Epic" } as ItemRecord;
  const tables: DropTables = {
    chunk: {
      monsters: [
        [7, "Boss", null, null, 0],
        [null, "Queen", "Cave", null, 0, "Reward cube"],
      ],
      items: { 11: [0, 2.5, 1, 5], 12: [0, 40] },
    },
    items: new Map([[11, ring]]),
    dungeons: [
      {
        bosses: [{ name: "Queen", ids: [8, 9] }],
        map: [
          { zone: "verteron", row: cave.id },
          // Its zone didn't come.
          { zone: "poeta", row: "dungeon:2" },
        ],
      },
    ],
  };
  const rows = [boss, twin, cave];
  const zones = { verteron: { zone: "verteron", counts: {}, rows }, poeta: "failed" } as const;
  const drops = dropsIn(zones, tables);
  expect(drops.of(7)).toEqual([
    { id: 12, name: null, grade: null, gradeName: null, rate: 40 },
    { id: 11, name: "Ring", grade: "legend", gradeName: "Epic", rate: 2.5 },
  ]);
  expect(drops.unmarked()).toEqual([
    { kind: "boss", name: "Queen", ids: [], rows: [cave] },
    { kind: "item", name: "Ring", ids: [11], rows: [boss, twin, cave] },
  ]);
});
