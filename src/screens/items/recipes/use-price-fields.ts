import { useEffect, useEffectEvent, useState } from "react";
import { copyGroups } from "../../../../shared/database/items/item-copies";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { priceChange, savedPrice } from "../../../../shared/database/recipes/craft-cost";
import type { CraftLeaf } from "../../../../shared/database/recipes/craft-plan";
import { kinahText, parseKinah } from "../../../../shared/database/recipes/kinah";
import { remembered } from "../../../../shared/remembered";
import type { SectionProps } from "../section-props";

/** Both factions' copies of a material cost the same. */
const groupsOf = remembered((items: readonly ItemRecord[]) => copyGroups(items, false));

export interface PriceFields {
  /** Null without one. A typed text that is no price leaves the saved one in force. */
  readonly priceOf: (leaf: CraftLeaf) => number | null;
  readonly textOf: (leaf: CraftLeaf) => string;
  readonly isBad: (leaf: CraftLeaf) => boolean;
  readonly type: (leaf: CraftLeaf, text: string) => void;
  /** For when a field is left. */
  readonly save: (leaf: CraftLeaf) => void;
}

/** The prices of a plan's materials: a typed one counts at once, and is kept when its field is left. */
export function usePriceFields(
  lines: readonly CraftLeaf[],
  { index, prices, patch }: SectionProps,
): PriceFields {
  /** By the materials' keys: several lines may show the same one. */
  const [typed, setTyped] = useState<ReadonlyMap<string, string>>(new Map());

  function idsOf({ key, item }: CraftLeaf): readonly number[] {
    const ids = groupsOf(index.items).idsOf(key);
    return ids.length > 0 ? ids : [item.id];
  }
  function typedPrice({ key }: CraftLeaf): number | null | "bad" | undefined {
    const text = typed.get(key);
    return text === undefined ? undefined : parseKinah(text);
  }
  function priceOf(leaf: CraftLeaf): number | null {
    const price = typedPrice(leaf);
    return price === undefined || price === "bad" ? savedPrice(prices, idsOf(leaf)) : price;
  }
  function save(leaves: readonly CraftLeaf[]) {
    const left = new Map(typed);
    const changes = leaves.map(leaf => {
      const price = typedPrice(leaf);
      if (price === undefined || price === "bad") return {};
      left.delete(leaf.key);
      return priceChange(prices, idsOf(leaf), price);
    });
    if (left.size === typed.size) return;
    void patch({ prices: Object.assign({}, ...changes) });
    setTyped(left);
  }

  // Another row may take the calculator's place before its field has lost the focus.
  const saveAll = useEffectEvent(() => save(lines));
  useEffect(() => () => saveAll(), []);

  return {
    priceOf,
    textOf(leaf) {
      const price = priceOf(leaf);
      return typed.get(leaf.key) ?? (price === null ? "" : kinahText(price));
    },
    isBad: leaf => typedPrice(leaf) === "bad",
    type: ({ key }, text) => setTyped(new Map(typed).set(key, text)),
    save: leaf => save([leaf]),
  };
}
