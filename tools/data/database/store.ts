import { PLAYABLE_CLASSES } from "../../../shared/catalog/classes";
import type { SaleWindow } from "../../../shared/database/world/purchases";
import type { StoreProduct } from "../../../shared/database/world/store";
import { type Row, readRows } from "../tables";
import { heldThing } from "../world/held-things";
import { limitIn, noticeOf } from "../world/purchases";
import { taskId } from "../world/schedule";
import { rewardCounts } from "./reward-counts";
import { countedBy, writeChunk } from "./write-chunk";

const FILE = new URL("../world/shops.md", import.meta.url);
const EACH_CLASS = ": each class";

/** Below a product, or below all of a tab. */
const NOTES = new Map(
  readRows(FILE, "Notes of products", row => [row.text("For"), row.list("Notes", " / ")]),
);

/** The names that the file's figures go by. */
const CURRENCIES: Readonly<Record<string, string>> = {
  "Daeva Pass Shop Coin: Season 1": "passCoins",
};

export function make(folder: string): void {
  const shops = readRows(FILE, "In-game shops", row => ({
    shop: row.text("Shop"),
    where: row.text("Where"),
    reset: row.optional("Reset"),
    note: row.optional("Note"),
    ref: noticeOf("notice_en", row.text("Shop")),
  }));
  const rows = readRows(FILE, "Products", productsIn).flat();
  const items = rows.flatMap(({ items }) => items);
  writeChunk(folder, "store", {
    counts: {
      products: rows.length,
      shops: shops.length,
      ...countedBy(rows, ({ currency }) => CURRENCIES[currency] ?? currency.toLowerCase()),
      ...rewardCounts("item", items),
      itemsWithPet: new Set(items.flatMap(({ pet }) => pet ?? [])).size,
      itemsWithTitle: new Set(items.flatMap(({ titles = [] }) => titles[0] ?? [])).size,
    },
    extra: { shops },
    rows,
  });
}

/** What is sold for each class makes a product for every one of them. */
function productsIn(row: Row): StoreProduct[] {
  const name = row.text("Name");
  if (!name.endsWith(EACH_CLASS)) return [productIn(row, name, null)];
  const group = name.slice(0, -EACH_CLASS.length);
  return PLAYABLE_CLASSES.map(({ name: wielder }) => ({
    ...productIn(row, `${group}: ${wielder}`, wielder),
    group,
    classes: [wielder],
  }));
}

function productIn(row: Row, name: string, wielder: string | null): StoreProduct {
  const tab = row.optional("Tab");
  const notes = NOTES.get(name) ?? NOTES.get(tab ?? "");
  return {
    shop: row.text("Shop"),
    tab,
    group: null,
    name,
    price: row.optionalNumber("Price"),
    currency: row.text("Currency"),
    limit: row.ifAny("Limit", limitIn),
    window: windowIn(row.text("Sold")),
    items: row.amounts("Holds").map(thing => heldThing(thing, wielder)),
    ref: noticeOf("notice_en", row.text("Name")),
    ...moreIn(row.optional("More")),
    ...(notes && { notes }),
  };
}

/** Reads "from 2026-09-30" or "2026-09-30 to 2026-12-16". */
function windowIn(cell: string): SaleWindow {
  const [, open, from = null, to = null] =
    /^(from )?(\d{4}-\d\d-\d\d)(?: to (\d{4}-\d\d-\d\d))?$/.exec(cell) ?? [];
  if (!from) throw new Error(`"${cell}" is no span of days`);
  return { from, to, ...(open ? { open: true } : {}) };
}

/** Reads a word and what it says: "mileage 1750". */
function moreIn(cell: string | null): Partial<StoreProduct> {
  const [, word, value = ""] = /^(\w+) (.+)$/.exec(cell ?? "") ?? [];
  if (word === "mileage") return { mileage: Number(value) };
  if (word === "level") return { minLevel: Number(value) };
  if (word === "platforms") return { platforms: value.split(", ") };
  if (word === "task") return { checklist: [taskId(value)] };
  if (cell) throw new Error(`"${cell}" says nothing known`);
  return {};
}
