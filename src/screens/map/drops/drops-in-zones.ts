import type { DropsChunk } from "../../../../shared/database/drops/drops";
import { dropsByMonster, killDrops } from "../../../../shared/database/drops/monster-drops";
import { copyName } from "../../../../shared/database/items/item-words";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { gradeAttr } from "../../../../shared/database/words/grades";
import type { MapRow } from "../../../../shared/map/rows";
import type { DroppedItem } from "../../../../shared/map/search-index";
import type { ZoneTable } from "../../../../shared/map/zone-table";
import type { CardKit } from "../cards/card-kit";

/** What the map reads from the game's database. */
export interface DropTables {
  readonly chunk: Pick<DropsChunk, "monsters" | "items">;
  readonly items: ReadonlyMap<number, Pick<ItemRecord, "name" | "extend" | "grade" | "gradeName">>;
}

export interface Drops {
  /** The likeliest first; null while they load, empty when that failed. */
  readonly of: CardKit["drops"];
  /** For the search, which leads to who drops them. */
  readonly items: () => readonly DroppedItem[];
}

const NO_DROPS: readonly never[] = [];

/** What the zones' monsters drop, as far as the zones have come. */
export function dropsIn(zones: ZoneTable, tables: DropTables | "failed" | null): Drops {
  if (!tables) return { of: () => null, items: () => NO_DROPS };
  if (tables === "failed") return { of: () => NO_DROPS, items: () => NO_DROPS };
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
    items: () => droppedIn(zones, tables),
  };
}

function droppedIn(zones: ZoneTable, { chunk, items }: DropTables): readonly DroppedItem[] {
  const monsters = dropsByMonster(chunk);
  const rowsOfItem = new Map<number, MapRow[]>();
  for (const row of Object.values(zones).flatMap(zone => (zone === "failed" ? [] : zone.rows))) {
    if (!isDropper(row)) continue;
    for (const { item } of killDrops(monsters, row.facts.npc)) {
      const rows = rowsOfItem.get(item);
      if (rows) rows.push(row);
      else rowsOfItem.set(item, [row]);
    }
  }
  return [...rowsOfItem].flatMap(([id, rows]) => {
    const record = items.get(id);
    return record ? { id, name: copyName(record), rows } : [];
  });
}

function isDropper(
  row: MapRow,
): row is Extract<MapRow, { kind: "fieldBoss" | "abyssBoss" | "elite" }> {
  return row.kind === "fieldBoss" || row.kind === "abyssBoss" || row.kind === "elite";
}
