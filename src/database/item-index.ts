import type { ItemRecord } from "../../shared/database/items/items";
import { loadOnce, useLoaded } from "../records/load-once";

/** Every item that the database knows. */
export interface ItemIndex {
  /** By rising id. */
  readonly items: readonly ItemRecord[];
  readonly byId: ReadonlyMap<number, ItemRecord>;
}

const source = loadOnce(async (): Promise<ItemIndex> => {
  const { default: items } = await import("#data/database/items.json");
  if (!Array.isArray(items)) throw new Error("The item index is no list");
  return { items, byId: new Map(items.map((item: ItemRecord) => [item.id, item])) };
});

export const loadItemIndex = source.load;

/** Null while it loads. */
export const useItemIndex = () => useLoaded(source);
