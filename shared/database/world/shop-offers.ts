import { dateText } from "../../words/dates";
import { numberText } from "../../words/numbers";
import type { ForFaction } from "../words/factions";
import type { Grade, GradeName } from "../words/grades";
import { limitText, windowText } from "./purchases";
import type { RewardRecord } from "./rewards";
import type { ShopKind, ShopLine } from "./shops";
import type { StoreProduct } from "./store";

/** One thing that some shop sells, whichever file it comes from. */
export interface ShopOffer {
  readonly key: string;
  readonly shop: string;
  readonly kind: OfferKind;
  /** Where in the shop it stands. */
  readonly shelf: string | null;
  readonly name: string;
  /** How many one purchase gives. */
  readonly count: number;
  readonly grade: Grade | null;
  readonly gradeName: GradeName | null;
  /** In words, as are `limit` and `when`. */
  readonly cost: string;
  readonly limit: string | null;
  readonly when: string | null;
  readonly faction: ForFaction | null;
  readonly classes: readonly string[];
  /** Of its official card. */
  readonly id: number | null;
  /** The same, only where the item index holds it. */
  readonly item?: number;
  readonly icon?: string;
  readonly pic?: string;
  /** What one purchase holds. */
  readonly holds: readonly RewardRecord[];
  readonly notes: readonly string[];
  readonly unconfirmed?: string;
}

/** The game's own menu has shops too. */
export type OfferKind = ShopKind | "store";

/** In the order of the list. */
export const SHOP_KIND_LABELS: Readonly<Record<OfferKind, string>> = {
  npc: "NPC shop",
  exchange: "Exchange shop",
  store: "In-game shop",
};

const NO_PRICE = "No price published";

/** What merchants sell, then what the in-game shops do. */
export function shopLines(
  lines: readonly ShopLine[],
  products: readonly StoreProduct[],
): readonly ShopOffer[] {
  return [...lines.map(lineOffer), ...products.map(productOffer)];
}

function lineOffer(line: ShopLine, place: number): ShopOffer {
  const { cost, limit, until, category, classes = [] } = line;
  const costs = cost.map(({ count, currency }) => `${numberText(count)} ${currency}`);
  return {
    ...line,
    key: `s${place}`,
    shelf: category,
    cost: costs.join(" + ") || NO_PRICE,
    limit: limitText(limit),
    when: until && `Until ${dateText(until)}`,
    classes,
    holds: [],
    notes: [],
  };
}

function productOffer(product: StoreProduct, place: number): ShopOffer {
  const { shop, tab, name, price, currency, limit, window, items, classes = [] } = product;
  const [held, ...others] = items;
  const only = others.length === 0 ? held : undefined;
  return {
    key: `p${place}`,
    shop,
    kind: "store",
    shelf: tab,
    name,
    count: 1,
    grade: null,
    gradeName: null,
    cost: priceText(price, currency),
    limit: limitText(limit),
    when: windowText(window),
    faction: null,
    classes,
    id: only?.id ?? null,
    item: only?.item,
    icon: only?.icon,
    pic: only?.pic,
    holds: items,
    notes: productNotes(product),
  };
}

/** "$19.99", "1,500 Quna" */
export function priceText(price: number | null, currency: string): string {
  if (price === null) return NO_PRICE;
  if (price === 0) return "Free";
  return currency === "USD" ? `$${price.toFixed(2)}` : `${numberText(price)} ${currency}`;
}

function productNotes({ mileage, minLevel, platforms, notes = [] }: StoreProduct): string[] {
  const facts = [
    mileage !== undefined && `Earns ${numberText(mileage)} Mileage`,
    minLevel !== undefined && `From level ${minLevel}`,
    platforms && `Sold on ${platforms.join(", ")}`,
  ];
  return [...facts.filter(fact => typeof fact === "string"), ...notes];
}
