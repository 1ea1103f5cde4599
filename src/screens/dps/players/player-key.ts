import type { PlayerRow } from "../../../../shared/meter/types";

/** Who a player is, beyond one zone and one fight: the server deals its ids out anew. */
export type PlayerKey = string | number;

export function playerKey({ name, entity }: PlayerRow): PlayerKey {
  return name ?? entity;
}

/** A key for each row. Of two players with one name, from two servers, the second keeps his id. */
export function rowKeys(rows: readonly PlayerRow[]): readonly PlayerKey[] {
  const taken = new Set<PlayerKey>();
  return rows.map(row => {
    const key = playerKey(row);
    const own = taken.has(key) ? row.entity : key;
    taken.add(own);
    return own;
  });
}
