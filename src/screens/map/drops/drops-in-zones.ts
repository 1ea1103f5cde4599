import type { DropsChunk } from "../../../../shared/database/drops/drops";
import {
  dropsByMonster,
  killDrops,
  type MonsterDrop,
  npcDrops,
} from "../../../../shared/database/drops/monster-drops";
import type { DungeonRecord } from "../../../../shared/database/dungeons/dungeons";
import { copyName } from "../../../../shared/database/items/item-words";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { gradeAttr } from "../../../../shared/database/words/grades";
import type { MapRow } from "../../../../shared/map/rows";
import type { Unmarked } from "../../../../shared/map/search-index";
import type { ZoneTable } from "../../../../shared/map/zone-table";
import type { CardKit } from "../cards/card-kit";

/** What the map reads from the game's database. */
export interface DropTables {
  readonly chunk: Pick<DropsChunk, "monsters" | "items">;
  readonly items: ReadonlyMap<number, Pick<ItemRecord, "name" | "extend" | "grade" | "gradeName">>;
  readonly dungeons: readonly Pick<DungeonRecord, "bosses" | "map">[];
}

export interface Drops {
  /** The likeliest first; null while they load, empty when that failed. */
  readonly of: CardKit["drops"];
  /** What a search finds by the markers of others. */
  readonly unmarked: () => readonly Unmarked[];
}

const NO_DROPS: readonly never[] = [];

/** What the monsters of the zones and dungeons drop, as far as the zones have come. */
export function dropsIn(zones: ZoneTable, tables: DropTables | "failed" | null): Drops {
  if (!tables) return { of: () => null, unmarked: () => NO_DROPS };
  if (tables === "failed") return { of: () => NO_DROPS, unmarked: () => NO_DROPS };
  const monsters = dropsByMonster(tables.chunk);
  return {
    of: npc =>
      killDrops(monsters, npc).map(({ item, rate }) => {
        const record = tables.items.get(item);
        return {
          id: item,
          name: record ? copyName(record) : null,
          grade: record ? gradeAttr(record.grade) : null,
          gradeName: record?.gradeName ?? null,
          rate,
        };
      }),
    unmarked: () => unmarkedIn(zones, tables),
  };
}

/** The bosses in dungeons, and what they and the zones' bosses and elites drop. */
function unmarkedIn(zones: ZoneTable, tables: DropTables): readonly Unmarked[] {
  const monsters = dropsByMonster(tables.chunk);
  const rowsOfItem = new Map<number, Set<MapRow>>();
  function drop(drops: readonly MonsterDrop[], row: MapRow) {
    for (const { item } of drops) {
      const rows = rowsOfItem.get(item) ?? new Set();
      rowsOfItem.set(item, rows.add(row));
    }
  }
  const entrances = new Map<string, MapRow>();
  for (const row of Object.values(zones).flatMap(zone => (zone === "failed" ? [] : zone.rows))) {
    if (row.kind === "dungeon") entrances.set(row.id, row);
    else if (isDropper(row)) drop(killDrops(monsters, row.facts.npc), row);
  }
  const bosses = tables.dungeons.flatMap(({ bosses, map }) => {
    const rows = map.flatMap(({ row }) => entrances.get(row) ?? []);
    return rows.length > 0 ? bosses.map(boss => ({ ...boss, rows })) : [];
  });
  for (const { name, ids, rows } of bosses) {
    // There a reward is as good as a drop: whoever has felled the boss stands before it.
    const lists = new Set(ids.map(id => npcDrops(monsters, { id, name })));
    for (const list of lists) for (const row of rows) drop(list, row);
  }
  return [
    ...bosses.map(({ name, rows }) => ({ kind: "boss" as const, name, ids: [], rows })),
    ...[...rowsOfItem].flatMap(([id, rows]) => {
      const record = tables.items.get(id);
      if (!record) return [];
      return { kind: "item" as const, name: copyName(record), ids: [id], rows: [...rows] };
    }),
  ];
}

function isDropper(
  row: MapRow,
): row is Extract<MapRow, { kind: "fieldBoss" | "abyssBoss" | "elite" }> {
  return row.kind === "fieldBoss" || row.kind === "abyssBoss" || row.kind === "elite";
}
