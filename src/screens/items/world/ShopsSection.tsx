import { useMemo } from "react";
import type { DbChunks } from "../../../../shared/database/chunks";
import { presentGrades } from "../../../../shared/database/words/grades";
import { countText, joined } from "../../../../shared/database/words/words";
import {
  chosenShop,
  filterShopLines,
  SHOP_FILTER_DEFAULTS,
  type ShopFilters,
  shopChoices,
} from "../../../../shared/database/world/shop-filters";
import {
  SHOP_KIND_LABELS,
  type ShopOffer,
  shopLines,
} from "../../../../shared/database/world/shop-offers";
import { ListBox } from "../../../controls/ListBox";
import type { ItemIndex } from "../../../database/item-index";
import { DB_CHUNKS, together } from "../chunks";
import { DbRow } from "../kit/DbRow";
import { ChipRow, FilterSearch, Filters, FilterTools, GradeChips } from "../kit/Filters";
import { loaded } from "../kit/loaded";
import { RowName } from "../kit/RowName";
import { CountLine } from "../kit/SectionMain";
import { filterMemory, useFilters } from "../kit/section-filters";
import { TextCell } from "../kit/TextCell";
import { VirtualTable } from "../kit/VirtualTable";
import type { SectionProps } from "../section-props";
import { OfferPicture, ShopLineCard } from "./ShopLineCard";

const memory = filterMemory<ShopFilters>(SHOP_FILTER_DEFAULTS);

export const ShopsSection = loaded(
  together({ shops: DB_CHUNKS.shops, store: DB_CHUNKS.store }),
  { what: "shops" },
  Shops,
);

interface ShopsProps extends SectionProps, Pick<DbChunks, "shops" | "store"> {}

function Shops({ shops, store, index }: ShopsProps) {
  const { filters, field, isFiltered, clear } = useFilters(memory);
  const offers = useMemo(() => shopLines(shops.rows, store.rows), [shops, store]);
  const shown = useMemo(() => filterShopLines(offers, filters), [offers, filters]);
  const choices = useMemo(() => shopChoices(offers), [offers]);
  const shop = chosenShop(filters.shop);
  return (
    <>
      <Filters>
        <FilterTools isFiltered={isFiltered} onClear={clear}>
          <FilterSearch
            {...field("query")}
            placeholder="Search an item or a shop"
            label="Search the shops by item, shop or currency"
            width={280}
          />
          <ListBox label="Shop" groups={choices} width={260} {...field("shop")} />
        </FilterTools>
        <ChipRow>
          <GradeChips grades={presentGrades(offers)} {...field("grades")} />
        </ChipRow>
      </Filters>
      <ShopBands name={shop} shops={shops} store={store} />
      <CountLine count={countText(shown.length, offers.length, "line", "lines")} />
      <VirtualTable
        within
        className="db-shop-lines"
        rows={shown}
        rowKey={({ key }) => key}
        label="Shop lines"
        head={
          <>
            <span>Item</span>
            <span>Price</span>
            <span>Limit</span>
            <span>Sold</span>
          </>
        }
        row={offer => <ShopRow offer={offer} index={index} />}
        empty="Nothing in the shops matches these filters."
        onClear={clear}
      />
    </>
  );
}

interface ShopBandsProps extends Pick<DbChunks, "shops" | "store"> {
  /** Of the one shop that is chosen. */
  readonly name: string | null;
}

/** What is known of the chosen shop; merchants and the game's own menu may have one of the same name. */
function ShopBands({ name, shops, store }: ShopBandsProps) {
  const merchant = shops.extra?.shops.find(({ shop }) => shop === name);
  const inGame = store.extra?.shops.find(({ shop }) => shop === name);
  return (
    <>
      {merchant && (
        <p className="db-band">
          <b>{merchant.shop}</b>
          {joined(
            SHOP_KIND_LABELS[merchant.kind],
            merchant.merchants.join(", "),
            merchant.regions.join(", "),
            `pays in ${merchant.currencies.join(", ")}`,
          )}
        </p>
      )}
      {inGame && (
        <p className="db-band">
          <b>{inGame.shop}</b>
          {joined(inGame.where, inGame.reset, inGame.note)}
        </p>
      )}
    </>
  );
}

interface ShopRowProps {
  readonly index: ItemIndex;
  readonly offer: ShopOffer;
}

function ShopRow({ offer, index }: ShopRowProps) {
  const { name, count, grade, gradeName, shop, shelf, faction, cost, limit, when } = offer;
  return (
    <DbRow grade={grade}>
      <RowName
        card={() => <ShopLineCard offer={offer} index={index} />}
        picture={<OfferPicture offer={offer} index={index} size={32} />}
        name={name}
        grade={grade}
        marks={count > 1 && <small>×{count}</small>}
        about={joined(gradeName, shop, shelf, faction !== "Both" && faction)}
      />
      <TextCell className="db-price" text={cost} />
      <TextCell text={limit ?? "No limit"} />
      <TextCell text={when} />
    </DbRow>
  );
}
