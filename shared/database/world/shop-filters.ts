/*
 * Filters and orders shop offers, and builds the grouped choices of the shop picker. Both sides
 * share one code for a choice: `shopChoices` writes it, and `shopTest` reads it back as a test
 * that `filterShopLines` joins with the one for grades.
 */
import { numberText } from "../../words/numbers";
import { allows, valueCounts } from "../list/choices";
import { compareText } from "../list/compare-text";
import type { ChoiceGroup } from "../list/level-bands";
import { rowPicker } from "../list/row-picker";
import type { GradeName } from "../words/grades";
import { type OfferKind, SHOP_KIND_LABELS, type ShopOffer } from "./shop-offers";

export interface ShopFilters {
  readonly query: string;
  /** One of `shopChoices`. */
  readonly shop: string;
  readonly grades: readonly GradeName[];
}

export const SHOP_FILTER_DEFAULTS: ShopFilters = { query: "", shop: "all", grades: [] };

/**
 * Keys keep the order in which the labels are written, so moving a label moves its kind in the
 * list and in the picker.
 */
const KINDS = Object.keys(SHOP_KIND_LABELS) as OfferKind[];

const pickOffers = rowPicker<ShopOffer, "shop">({
  // The names of held things are searched too, so "hat" finds a box that has a hat in it.
  texts: ({ name, shop, shelf, cost, holds }) => [
    name,
    shop,
    shelf,
    cost,
    ...holds.map(held => held.name),
  ],
  orders: {
    // An npc shop (0) comes before an exchange (1), and that before the store (2). Within a kind
    // the shop's name decides.
    shop: (a, b) => KINDS.indexOf(a.kind) - KINDS.indexOf(b.kind) || compareText(a.shop, b.shop),
  },
});

export function filterShopLines(
  offers: readonly ShopOffer[],
  { query, shop, grades }: ShopFilters,
): readonly ShopOffer[] {
  // The choice is read once here, not again for each offer.
  const isChosen = shopTest(shop);
  return pickOffers(
    offers,
    { query, sort: "shop" },
    // What has no grade is of none of the chosen ones.
    offer => isChosen(offer) && allows<string | null>(grades, offer.gradeName),
  );
}

/** "k:npc" means all shops of a kind, "s:General Shop" one shop. */
export function shopChoices(offers: readonly ShopOffer[]): readonly ChoiceGroup[] {
  const groups = KINDS.map(kind => {
    const ofKind = offers.filter(offer => offer.kind === kind);
    const shops = valueCounts(ofKind, ({ shop }) => shop).toSorted((a, b) =>
      compareText(a.value, b.value),
    );
    const label = SHOP_KIND_LABELS[kind];
    return {
      label: `${label}s`,
      choices: [
        { value: `k:${kind}`, label: `Every ${label.toLowerCase()}` },
        ...shops.map(({ value, count }) => ({
          value: `s:${value}`,
          label: `${value} (${numberText(count)})`,
        })),
      ],
    };
  });
  // A kind without offers still has its "Every" choice, so a length of 1 means there is no shop to
  // pick and the group is left out.
  return [
    { choices: [{ value: "all", label: "Every shop" }] },
    ...groups.filter(({ choices }) => choices.length > 1),
  ];
}

/** The name of the one shop that is chosen. */
export function chosenShop(choice: string): string | null {
  // Only the first two characters are cut, so a shop's name may hold a colon itself.
  return choice.startsWith("s:") ? choice.slice(2) : null;
}

/**
 * "all", like any choice with neither prefix, lets every offer through.
 */
function shopTest(choice: string): (offer: ShopOffer) => boolean {
  const name = chosenShop(choice);
  if (name !== null) return ({ shop }) => shop === name;
  if (choice.startsWith("k:")) return ({ kind }) => `k:${kind}` === choice;
  return () => true;
}
