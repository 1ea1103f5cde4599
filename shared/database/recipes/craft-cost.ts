import type { DatabasePatch, DatabaseSettings } from "../settings";
import type { CraftLeaf } from "./craft-plan";

type Prices = DatabaseSettings["prices"];

/** Copies of a material share one price. The lowest id keeps it; older ones may still stand under others. */
export function savedPrice(prices: Prices, ids: readonly number[]): number | null {
  const id = ids.find(id => Object.hasOwn(prices, id));
  return id === undefined ? null : (prices[id] ?? null);
}

/** Null forgets the price. */
export function priceChange(
  prices: Prices,
  [first, ...others]: readonly number[],
  price: number | null,
): NonNullable<DatabasePatch["prices"]> {
  const gone = others.filter(id => Object.hasOwn(prices, id)).map(id => [id, null]);
  return Object.fromEntries([[first, price], ...gone]);
}

export interface CraftCost {
  readonly kinah: number;
  /** How many materials have a price, and how many none. */
  readonly priced: number;
  readonly unpriced: number;
}

export function sumCost(
  leaves: readonly CraftLeaf[],
  priceOf: (leaf: CraftLeaf) => number | null,
): CraftCost {
  const costs = leaves.flatMap(leaf => {
    const price = priceOf(leaf);
    return price === null ? [] : price * leaf.need;
  });
  return {
    kinah: costs.reduce((sum, cost) => sum + cost, 0),
    priced: costs.length,
    unpriced: leaves.length - costs.length,
  };
}
