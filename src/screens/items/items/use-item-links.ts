import { CLASS_NAMES } from "../../../../shared/catalog/classes";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { ITEM_ID } from "../../../../shared/database/settings";
import { useLinkWord } from "../../../address/use-link-word";

interface ItemLinkActions {
  readonly showClass: (name: string) => void;
  readonly showItem: (item: ItemRecord) => void;
}

/** Follows the links of other tabs: `?class=Gladiator` and `?item=110130094`. */
export function useItemLinks(
  byId: ReadonlyMap<number, ItemRecord>,
  { showClass, showItem }: ItemLinkActions,
): void {
  useLinkWord("class", name => {
    if (CLASS_NAMES.includes(name)) showClass(name);
  });
  useLinkWord("item", id => {
    const item = ITEM_ID.test(id) ? byId.get(Number(id)) : undefined;
    if (item) showItem(item);
  });
}
