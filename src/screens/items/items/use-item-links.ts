import { useEffect, useEffectEvent } from "react";
import { useSearchParams } from "react-router";
import { CLASS_NAMES } from "../../../../shared/catalog/classes";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { ITEM_ID } from "../../../../shared/database/settings";
import { useOwnAddress } from "../../../use-own-address";

interface ItemLinkActions {
  readonly showClass: (name: string) => void;
  readonly showItem: (item: ItemRecord) => void;
}

/**
 * Follows the links of other tabs: `?class=Gladiator` and `?item=110130094`. Either is read once, then
 * the address is clean again, whatever it said.
 */
export function useItemLinks(
  byId: ReadonlyMap<number, ItemRecord>,
  { showClass, showItem }: ItemLinkActions,
): void {
  const [params] = useSearchParams();
  const readdress = useOwnAddress();
  const [name, id] = [params.get("class"), params.get("item")];
  const follow = useEffectEvent(() => {
    if (name !== null && CLASS_NAMES.includes(name)) showClass(name);
    const item = id !== null && ITEM_ID.test(id) ? byId.get(Number(id)) : undefined;
    if (item) showItem(item);
    readdress({ search: "" }, { replace: true });
  });
  useEffect(() => {
    if (name !== null || id !== null) follow();
  }, [name, id]);
}
