/*
 * Finds the drop sources of an item's whole copy group: the item gives a key, the key gives the
 * ids of its copies, and the drops lookup takes those ids.
 */
import { useCallback } from "react";
import type { DropSource } from "../../../../shared/database/drops/drops";
import { copyGroups, itemKey } from "../../../../shared/database/items/item-copies";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { remembered } from "../../../../shared/remembered";
import { useDropsOf } from "../../../database/drops/use-drops";
import type { ItemIndex } from "../../../database/item-index";

/**
 * Grouped without a second argument, as itemKey is called below: the keys of both must be made the
 * same way to match.
 */
const groupsOf = remembered((items: readonly ItemRecord[]) => copyGroups(items));

/** Who drops any copy of an item. */
export function useItemDrops({ items }: ItemIndex): (item: ItemRecord) => readonly DropSource[] {
  const dropsOf = useDropsOf();
  // Keeps its identity until the lookup or the item list changes.
  return useCallback(item => dropsOf(groupsOf(items).idsOf(itemKey(item))), [dropsOf, items]);
}
