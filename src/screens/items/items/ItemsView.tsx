import { useCallback, useMemo } from "react";
import { noDrops } from "../../../../shared/database/drops/drops-index";
import { type CopyRow, copyRows } from "../../../../shared/database/items/item-copies";
import {
  filterItems,
  ITEM_FILTER_DEFAULTS,
  type ItemFilters,
} from "../../../../shared/database/items/item-filters";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { countText } from "../../../../shared/database/words/words";
import { numberText } from "../../../../shared/words/numbers";
import { useDropsIndex } from "../../../database/drops/use-drops";
import { DropsFrom } from "../drops/DropsFrom";
import { useDatabaseCredit } from "../kit/credit";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { pickMemory, usePicked } from "../kit/use-picked";
import { VirtualTable } from "../kit/VirtualTable";
import type { SectionProps } from "../section-props";
import { ClassLink } from "./ClassLink";
import { ITEMS_CREDIT } from "./credit";
import { ItemDrawer } from "./ItemDrawer";
import { ItemFilterBar } from "./ItemFilterBar";
import { ItemHead, ItemRow } from "./ItemRow";
import { useItemLinks } from "./use-item-links";

const memory = filterMemory<ItemFilters>(ITEM_FILTER_DEFAULTS, {
  ignoresShortQuery: true,
});
const PICK = pickMemory<ItemRecord>(({ id }) => id);

export function ItemsView({ index: { items, byId } }: SectionProps) {
  useDatabaseCredit(ITEMS_CREDIT);
  const section = useSectionFilters(memory);
  const { filters, clear, showOnly } = section;
  const { picked, pick, picking, close } = usePicked(PICK, items);
  useItemLinks(byId, {
    showClass: name => showOnly({ classes: [name] }),
    showItem(item) {
      showOnly({ query: item.name });
      pick(item);
    },
  });

  const drops = useDropsIndex();
  const dropsOf = drops?.of ?? noDrops;
  const all = copyRows(items);
  const rows = useMemo(() => filterItems(all, filters, drops), [all, filters, drops]);
  // A filter may hide the row of the item whose drawer is open.
  const copies = rows.find(({ item }) => item === picked)?.items;
  // Most rows stay the same while somebody types, and needn't be drawn again.
  const drawRow = useCallback(
    (row: CopyRow) => <ItemRow row={row} dropsOf={dropsOf} {...picking(row.item)} />,
    [dropsOf, picking],
  );
  const [className, ...otherClasses] = filters.classes;

  return (
    <>
      <ItemFilterBar items={items} {...section} />
      <SectionMain
        drawer={
          picked && (
            <ItemDrawer
              key={picked.id}
              item={picked}
              copies={copies}
              drops={<DropsFrom list drops={dropsOf((copies ?? [picked]).map(({ id }) => id))} />}
              onClose={close}
            />
          )
        }
      >
        <CountLine
          count={countText(rows.length, all.length, "item", "items")}
          title={`${numberText(items.length)} ids in all: copies whose cards read the same are one row`}
        >
          {className && otherClasses.length === 0 && <ClassLink name={className} />}
        </CountLine>
        <VirtualTable
          className="db-items"
          rows={rows}
          rowKey={({ item }) => item.id}
          label="Items"
          head={<ItemHead sort={filters.sort} />}
          row={drawRow}
          empty="No item matches these filters."
          onClear={clear}
        />
      </SectionMain>
    </>
  );
}
