import { className } from "../../shared/catalog/classes";
import type { FoundPlayer } from "../../shared/lookup/types";
import type { PlayerRow } from "../../shared/meter/types";

/** What a player is like, from the meter or else from his page on the official site. */
export interface RowStats {
  readonly level: number | null;
  readonly itemLevel: number | null;
  readonly combatPower: number | null;
  readonly itemLevelFromSite: boolean;
}

/** Null while nobody was found. */
export type PlayerMatch = FoundPlayer | null;

export function rowStats(
  row: Pick<PlayerRow, "level" | "itemLevel" | "combatPower">,
  match: PlayerMatch,
): RowStats {
  const itemLevel = row.itemLevel ?? match?.itemLevel ?? null;
  return {
    level: row.level ?? match?.row.level ?? null,
    itemLevel,
    combatPower: row.combatPower,
    itemLevelFromSite: row.itemLevel === null && itemLevel !== null,
  };
}

export function itemLevelTitle({ itemLevelFromSite }: RowStats): string {
  return itemLevelFromSite ? "Item level, from the official character site" : "Item level";
}

/** A class's display name. */
export function rowClassName(classId: number | null, match: PlayerMatch): string | null {
  return className(classId) ?? match?.row.className ?? null;
}
