import { useMemo } from "react";
import { catalogWithItems } from "../../../shared/catalog/builds";
import { BUILDS_CATALOG } from "../../../shared/catalog/builds-catalog";
import { useItemIndex } from "../../database/item-index";

/** What a build is checked against: its items too, once the program has read which there are. */
export function useKnownCatalog() {
  const items = useItemIndex();
  return useMemo(
    () =>
      items && items !== "failed"
        ? catalogWithItems(BUILDS_CATALOG, id => items.byId.has(id))
        : BUILDS_CATALOG,
    [items],
  );
}
