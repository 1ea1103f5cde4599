/*
 * Follows merchant lines and store products through `shopLines` into one list, then through the
 * filters and the picker's choices. The tests share `OFFERS` and only read it. They name its rows
 * by key: "s" or "p" and the place in the list that the row came from.
 */
import { expect, test } from "vitest";
import { filterShopLines, SHOP_FILTER_DEFAULTS, shopChoices } from "./shop-filters";
import { priceText, shopLines } from "./shop-offers";
import type { ShopLine } from "./shops";
import type { StoreItem, StoreProduct } from "./store";

const LINE: ShopLine = {
  shop: "Bazaar",
  kind: "exchange",
  name: "Cape",
  count: 1,
  grade: "Legend",
  gradeName: "Epic",
  cost: [
    { count: 147_100, currency: "Abyss Points" },
    { count: 40, currency: "Silver Medal" },
  ],
  limit: null,
  until: "2026-12-16",
  category: null,
  faction: null,
  id: 7,
};
/**
 * It holds nothing itself, so an id or picture in the results can only come from the items that
 * the copies add.
 */
const PRODUCT: StoreProduct = {
  shop: "Atelier",
  tab: "Outfits",
  group: null,
  name: "Chest",
  price: 1500,
  currency: "Quna",
  limit: null,
  window: { from: null, to: null, open: true },
  items: [],
  ref: { board: "", article: "", updatedAt: "" },
  mileage: 1750,
  platforms: ["NC Store", "Steam"],
  notes: ["Once opened, it stays open."],
};
const HAT: StoreItem = { name: "Hat", count: 1, id: 9, pic: "store/hat.webp" };

/**
 * The second line has no price and no last day. The products hold none, one and two things,
 * because only a single held thing lends its id and picture to the offer.
 */
const OFFERS = shopLines(
  [LINE, { ...LINE, shop: "Armory", kind: "npc", name: "Pan", cost: [], until: null }],
  [PRODUCT, { ...PRODUCT, items: [HAT] }, { ...PRODUCT, name: "Box", items: [HAT, HAT] }],
);

test("merchants and the game's own shops make one list", () => {
  expect(OFFERS.map(({ key, cost, when }) => [key, cost, when])).toEqual([
    ["s0", "147,100 Abyss Points + 40 Silver Medal", "Until 16 Dec 2026"],
    ["s1", "No price published", null],
    ["p0", "1,500 Quna", "At all times"],
    ["p1", "1,500 Quna", "At all times"],
    ["p2", "1,500 Quna", "At all times"],
  ]);
  // What holds a single thing has its card and picture.
  expect(OFFERS.map(({ id, pic }) => [id, pic])).toEqual([
    [7, undefined],
    [7, undefined],
    [null, undefined],
    [9, "store/hat.webp"],
    [null, undefined],
  ]);
  // Notes made from fields come before the product's own sentences. There is no `minLevel` here,
  // so no note speaks of a level.
  expect(OFFERS[2]?.notes).toEqual([
    "Earns 1,750 Mileage",
    "Sold on NC Store, Steam",
    "Once opened, it stays open.",
  ]);
});

// Null and 0 must stay apart: one is an unknown price, the other a gift.
test.each([
  [null, "Kina", "No price published"],
  [0, "USD", "Free"],
  [75, "USD", "$75.00"],
  [25_000, "Kina", "25,000 Kina"],
])("a product's price: %s %s", (price, currency, text) => {
  expect(priceText(price, currency)).toBe(text);
});

// "medal" is found in the cost. "hat atelier" needs both words, though they stand in different
// fields, so p0, which holds no hat, drops out. Store products have no grade, so choosing "Epic"
// hides them and the last case is empty.
test.each([
  [{}, "s1 s0 p0 p1 p2"],
  [{ query: "medal" }, "s0"],
  [{ query: "hat atelier" }, "p1 p2"],
  [{ shop: "k:store" }, "p0 p1 p2"],
  [{ shop: "s:Armory" }, "s1"],
  [{ grades: ["Epic"] as const }, "s1 s0"],
  [{ grades: ["Epic"] as const, shop: "k:store" }, ""],
])("the shops by %j", (part, keys) => {
  const shown = filterShopLines(OFFERS, { ...SHOP_FILTER_DEFAULTS, ...part });
  expect(shown.map(({ key }) => key).join(" ")).toBe(keys);
});

// The first two offers are both from merchants, so no group for in-game shops may appear. The npc
// group leads although the exchange offer comes first in the input.
test("the picker offers each kind of shop that there is, then its shops", () => {
  const labels = shopChoices(OFFERS.slice(0, 2)).map(({ label, choices }) => [
    label,
    ...choices.map(choice => choice.label),
  ]);
  expect(labels).toEqual([
    [undefined, "Every shop"],
    ["NPC shops", "Every npc shop", "Armory (1)"],
    ["Exchange shops", "Every exchange shop", "Bazaar (1)"],
  ]);
});
