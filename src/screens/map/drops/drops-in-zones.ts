import type { DropsChunk } from "../../../../shared/database/drops/drops";
import { dropsByMonster, killDrops } from "../../../../shared/database/drops/monster-drops";
import { copyName } from "../../../../shared/database/items/item-words";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { gradeAttr } from "../../../../shared/database/words/grades";
import type { MapRow } from "../../../../shared/map/rows";
import type { DroppedItem } from "../../../../shared/map/search-index";
import type { ZoneTable } from "../../../../shared/map/zone-table";
import type { CardDrop } from "../cards/card-kit";

/** What the map reads from the game's database. */
export interface DropTables {
  readonly chunk: Pick<DropsChunk, "monsters" | "items">;
  readonly items: ReadonlyMap<number, Pick<ItemRecord, "name" | "extend" | "grade" | "gradeName">>;
}

export interface Drops {
  /** The likeliest first; null while they load, empty when that failed. */
  readonly of: (npc: number) => readonly CardDrop[] | null;
  /** What the zones' bosses and elites drop, for the search. */
  readonly dropped: readonly DroppedItem[];
}

const NO_DROPS: readonly never[] = [];

/** What the bosses and elites of the zones drop, as far as the zones have come. */
export function dropsIn(zones: ZoneTable, tables: DropTables | "failed" | null): Drops {
  if (!tables) return { of: () => null, dropped: NO_DROPS };
  if (tables === "failed") return { of: () => NO_DROPS, dropped: NO_DROPS };

  const droppers = Object.values(zones).flatMap(zone =>
    zone === "failed" ? [] : zone.rows.filter(isDropper),
  );
  const monsters = dropsByMonster(tables.chunk);
  const rowsOfItem = new Map<number, MapRow[]>();
  for (const row of droppers) {
    for (const { item } of killDrops(monsters, row.facts.npc)) {
      const rows = rowsOfItem.get(item) ?? [];
      rowsOfItem.set(item, rows);
      rows.push(row);
    }
  }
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
    dropped: [...rowsOfItem].flatMap(([id, rows]) => {
      const record = tables.items.get(id);
      return record ? { id, name: copyName(record), rows } : [];
    }),
  };
}

function isDropper(
  row: MapRow,
): row is Extract<MapRow, { kind: "fieldBoss" | "abyssBoss" | "elite" }> {
  return row.kind === "fieldBoss" || row.kind === "abyssBoss" || row.kind === "elite";
}
