import { grouped } from "../../grouped";
import { remembered } from "../../remembered";
import type { ItemRecord } from "./items";

/** Joins the parts of a key; no text holds it. */
export const KEY_SEPARATOR = "\u0001";

/** The copies of an item that a list shows as one row. */
export interface CopyRow {
  /** The one that the row shows. */
  readonly item: ItemRecord;
  readonly items: readonly ItemRecord[];
}

export interface CopyGroups {
  /** Null for an id that was not among the items. */
  readonly keyOf: (id: number) => string | null;
  /** By rising id. */
  readonly idsOf: (key: string) => readonly number[];
}

/** Items with the same key are copies of one: they differ in id, trade and sources alone. */
export function itemKey(item: ItemRecord, withRace = true): string {
  return keyOf(item, item.name, withRace ? item.race : "");
}

/** The same for an Elyos item and its Asmodian twin, whose names may differ. */
export function raceBlindKey(item: ItemRecord): string {
  const isForOneRace = item.race !== "All" && item.race !== "";
  return keyOf(item, isForOneRace ? "" : item.name, "");
}

function keyOf(item: ItemRecord, name: string, race: string): string {
  return [
    name,
    item.grade,
    item.slotWord,
    item.extend ? "extend" : "",
    item.equipLevel,
    item.itemLevel,
    item.classes.join(","),
    race,
    item.icon ?? "",
  ].join(KEY_SEPARATOR);
}

const statsKey = remembered((item: ItemRecord) =>
  JSON.stringify([
    item.mainStats,
    item.subStatCount,
    item.magicStoneSlots,
    item.godStoneSlots,
    item.maxEnchant,
    item.maxExceed,
  ]),
);

/** Whether their cards tell different stats. */
export function statsDiffer(items: readonly ItemRecord[]): boolean {
  return new Set(items.map(statsKey)).size > 1;
}

/** A row for each item, in the order of the first copy of each. */
export const copyRows = remembered((items: readonly ItemRecord[]): readonly CopyRow[] => {
  return Array.from(grouped(items, item => itemKey(item)).values(), rowOfCopies);
});

/** Shows the lowest id among the copies that come from somewhere, else the lowest of all. */
export function rowOfCopies(items: readonly ItemRecord[]): CopyRow {
  const hasSource = ({ sources }: ItemRecord) => sources.length > 0;
  const item = items.reduce((chosen, copy) => {
    if (hasSource(copy) !== hasSource(chosen)) return hasSource(copy) ? copy : chosen;
    return copy.id < chosen.id ? copy : chosen;
  });
  return { item, items };
}

/** Which ids are copies of one item: of both races without `withRace`. */
export function copyGroups(items: readonly ItemRecord[], withRace = true): CopyGroups {
  const keys = new Map(items.map(item => [item.id, itemKey(item, withRace)]));
  const ids = grouped(
    [...keys.keys()].sort((a, b) => a - b),
    id => keys.get(id),
  );
  return { keyOf: id => keys.get(id) ?? null, idsOf: key => ids.get(key) ?? [] };
}
