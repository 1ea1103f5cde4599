/*
 * Builds a complete `ItemRecord` from just an id, with empty lists, zeros and nulls, so readers of
 * records meet no missing field.
 */
import type { ItemRecord } from "./items";

/** Stands for an item that the index lacks. */
export function placeholderItem(id: number, name = `Item ${id}`): ItemRecord {
  // The empty `type` makes `isGear` answer false.
  return {
    id,
    name,
    grade: "Common",
    gradeName: "Common",
    type: "",
    category: "",
    slotWord: "",
    slot: "other",
    extend: false,
    itemLevel: 0,
    equipLevel: 0,
    classes: [],
    race: "All",
    icon: null,
    mainStats: [],
    subStatCount: 0,
    magicStoneSlots: 0,
    godStoneSlots: 0,
    tradable: false,
    tradablePersonal: false,
    sources: [],
    sourceKinds: [],
    maxEnchant: 0,
    maxExceed: 0,
    set: null,
  };
}
