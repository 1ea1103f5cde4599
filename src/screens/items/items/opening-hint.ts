import type { ItemRecord } from "../../../../shared/database/items/items";

/** What a click on an item does, at the foot of its hover card. */
export function openingHint({ maxEnchant }: ItemRecord): string {
  return maxEnchant > 0
    ? `Click for its enhancement, +0 to +${maxEnchant}`
    : "Click to keep its card open";
}
