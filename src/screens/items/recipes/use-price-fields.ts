import { copyGroups } from "../../../../shared/database/items/item-copies";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { priceChange, savedPrice } from "../../../../shared/database/recipes/craft-cost";
import type { CraftLeaf } from "../../../../shared/database/recipes/craft-plan";
import { kinahText, parseKinah } from "../../../../shared/database/recipes/kinah";
import { remembered } from "../../../../shared/remembered";
import { recordOf } from "../../../../shared/untrusted";
import { storedChoice, useKeptChoice } from "../../../choices/use-kept-choice";
import { databaseNow } from "../../../database/database-store";
import { leaveWayBack } from "../../../moments/ways-back";
import type { SectionProps } from "../section-props";

/** Both factions' copies of a material cost the same. */
const groupsOf = remembered((items: readonly ItemRecord[]) => copyGroups(items, false));

/**
 * What is typed and not saved: its field still has the focus, had it when the program ended, or holds no
 * price. By the id that the price is saved under.
 */
const TYPED = storedChoice<Readonly<Record<string, string>>>("corvanta.draft.prices", stored =>
  Object.fromEntries(
    Object.entries(recordOf(stored)).flatMap(([id, text]) =>
      typeof text === "string" ? [[id, text]] : [],
    ),
  ),
);

export interface PriceFields {
  /** Null without one. A typed text that is no price leaves the saved one in force. */
  readonly priceOf: (leaf: CraftLeaf) => number | null;
  readonly textOf: (leaf: CraftLeaf) => string;
  readonly isBad: (leaf: CraftLeaf) => boolean;
  readonly type: (leaf: CraftLeaf, text: string) => void;
  /** For when a field is left. After Escape the price from before can come back: it may have been meant. */
  readonly save: (leaf: CraftLeaf, isByEscape?: boolean) => void;
}

/** The prices of materials: a typed one counts at once, and is kept when its field is left. */
export function usePriceFields({ index, prices, patch }: SectionProps): PriceFields {
  const [typed, setTyped] = useKeptChoice(TYPED);

  function idsOf({ key, item }: CraftLeaf): readonly [number, ...number[]] {
    const [first = item.id, ...others] = groupsOf(index.items).idsOf(key);
    return [first, ...others];
  }
  function typedPrice(leaf: CraftLeaf): number | null | "bad" | undefined {
    const text = typed[idsOf(leaf)[0]];
    return text === undefined ? undefined : parseKinah(text);
  }
  function priceOf(leaf: CraftLeaf): number | null {
    const price = typedPrice(leaf);
    return price === undefined || price === "bad" ? savedPrice(prices, idsOf(leaf)) : price;
  }
  function forget(leaf: CraftLeaf, saved?: Promise<unknown>) {
    const { [idsOf(leaf)[0]]: _, ...others } = TYPED.now();
    TYPED.choose(others, saved);
  }
  function save(leaf: CraftLeaf, isByEscape = false) {
    const price = typedPrice(leaf);
    if (price === undefined || price === "bad") return;
    const ids = idsOf(leaf);
    const before = savedPrice(prices, ids);
    // The field is also left as the program ends, which may be before the price is saved.
    forget(leaf, patch({ prices: priceChange(prices, ids, price) }));
    if (before === null || before === price || (price !== null && !isByEscape)) return;
    leaveWayBack({
      words: `${leaf.item.name}: price of ${kinahText(before)} Kinah ${price === null ? "removed" : "replaced"}`,
      part: () => databaseNow().prices[ids[0]] ?? null,
      undo: () => void patch({ prices: { [ids[0]]: before } }),
    });
  }

  return {
    priceOf,
    textOf(leaf) {
      const price = priceOf(leaf);
      return typed[idsOf(leaf)[0]] ?? (price === null ? "" : kinahText(price));
    },
    isBad: leaf => typedPrice(leaf) === "bad",
    type: (leaf, text) => setTyped({ ...TYPED.now(), [idsOf(leaf)[0]]: text }),
    save,
  };
}
