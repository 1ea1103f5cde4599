/*
 * Writes a record for each item, in the order of `ITEMS`, and beside them a fixed time for the
 * cards read.
 */
import type { CardsRead } from "../../../shared/database/items/items";
import { writeJson } from "../json";
import { itemRecord } from "../world/item-records";
import { ITEMS } from "../world/items";

export function make(folder: string): void {
  writeJson(folder, "database/items.json", ITEMS.map(itemRecord));
  const read: CardsRead = { finishedAt: "2026-10-10T13:05:37.201Z" };
  writeJson(folder, "database/cards-read.json", read);
}
