/*
 * Writes two files from the same drops: a table of who drops what, and a sorted list of boss ids.
 * Monsters are stored once and items point to them by position, which keeps the table small.
 */
import type { DropBosses, DropMonster, DropsChunk } from "../../../shared/database/drops/drops";
import { grouped } from "../../../shared/grouped";
import { ZONE_NAMES } from "../../../shared/map/zones";
import { writeJson } from "../json";
import { DROPS, type Drop } from "../world/drops";

/** The tables of drops, and of the bosses among those who drop something. */
export function make(folder: string): void {
  const rows = new Map<string, DropMonster>();
  // Equal rows have equal JSON and fall together here, so a monster with many drops is listed
  // once.
  for (const drop of DROPS) rows.set(keyOf(drop), rowOf(drop));
  const sorted = [...rows].sort(([, a], [, b]) => byName(a, b));
  // These positions are what `items` stores, so `monsters` must be written from this same sorted
  // list.
  const places = new Map(sorted.map(([key], place) => [key, place]));

  // Each item holds a flat list of position and rate in turn: [4, 0.5, 9, 0.1] means monster 4 at
  // 0.5 and monster 9 at 0.1. If a row repeats for an item, the last rate stands.
  const items = Object.fromEntries(
    [...grouped(DROPS, ({ item }) => item.id)].map(([id, drops]) => [
      id,
      // A boss of several floors has one row, and each thing once.
      [...new Map(drops.map(drop => [places.get(keyOf(drop)) as number, drop.rate]))].flat(),
    ]),
  );
  const drops: DropsChunk = {
    v: 1,
    build: "0.0.4387.0",
    pulled: "2026-11-18T09:00:00.000Z",
    monsters: sorted.map(([, row]) => row),
    items,
  };
  writeJson(folder, "database/drops.json", drops, 2);

  const bosses = DROPS.filter(({ monster, isReward }) => monster.boss && !isReward);
  const ids = [...new Set(bosses.map(({ monster }) => monster.id))].sort((a, b) => a - b);
  const dropBosses: DropBosses = { v: 1, ids };
  writeJson(folder, "database/drops-bosses.json", dropBosses);
}

const keyOf = (drop: Drop) => JSON.stringify(rowOf(drop));

function byName(a: DropMonster, b: DropMonster): number {
  if (a[1] !== b[1]) return a[1] < b[1] ? -1 : 1;
  return JSON.stringify(a) < JSON.stringify(b) ? -1 : 1;
}

/** What lies in a reward cube doesn't tell whose template fell. */
function rowOf({ monster, difficulty, isReward }: Drop): DropMonster {
  const { id, name, area, instance, place } = monster;
  const where = area
    ? `${area.name}, ${ZONE_NAMES[area.zone]}`
    : (instance?.name ?? place?.name ?? null);
  // Without the id, templates alike in name, place and difficulty share one row.
  return isReward
    ? [null, name, where, difficulty, 0, "Reward cube"]
    : [id, name, where, difficulty, 0];
}
