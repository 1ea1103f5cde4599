import { joined } from "../words/words";
import type { ItemRecord } from "./items";

/** "Greatsword · Extend" */
export function slotText({ slotWord, extend }: ItemRecord): string {
  return joined(slotWord, extend && "Extend");
}

/** "Spirit King Greatsword · Extend": whoever drops a weapon drops both copies. */
export function copyName({ name, extend }: Pick<ItemRecord, "name" | "extend">): string {
  return joined(name, extend && "Extend");
}

/** "Epic · Elyos" */
export function itemAboutLine({ gradeName, race }: ItemRecord): string {
  return joined(gradeName, race !== "All" && race);
}

/** What may tell copies of an item apart, as the words say it. */
const ASPECTS: readonly (readonly [words: string, of: (item: ItemRecord) => unknown])[] = [
  ["stats", item => [item.mainStats, item.subStatCount]],
  ["slots", item => [item.magicStoneSlots, item.godStoneSlots]],
  ["enhancement", item => [item.maxEnchant, item.maxExceed]],
  ["where they come from", item => item.sources],
  ["whether they trade", item => [item.tradable, item.tradablePersonal]],
  ["set", item => item.set],
];

export function copiesTitle(copies: readonly ItemRecord[]): string {
  const differences = ASPECTS.filter(
    ([, of]) => new Set(copies.map(copy => JSON.stringify(of(copy)))).size > 1,
  ).map(([words]) => words);
  return `${copies.length} copies of this item whose cards differ in ${differences.join(", ")}. Its card says where any of them comes from and how many trade.`;
}
