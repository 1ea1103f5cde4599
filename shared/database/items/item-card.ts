import type { Answer, FullItem, LookupFailure } from "../../lookup/types";
import { countWord, joined, rangeText } from "../words/words";
import type { ArcanaSet } from "./arcana-sets";
import { slotText } from "./item-words";
import type { ItemRecord, StatLine } from "./items";

/** What an item's card says, from top to bottom. Texts and lists may be empty. */
export interface ItemCardModel {
  /** "+9 Halaskar High Jarl Greatsword" */
  readonly name: string;
  readonly about: string;
  readonly facts: string;
  readonly stats: readonly CardStat[];
  readonly imprint: { readonly title: string; readonly rows: readonly CardStat[] };
  readonly desc: string | null;
  readonly set: CardSet | null;
  readonly slots: string;
  readonly origin: string;
}

export interface CardStat {
  readonly name: string;
  readonly value: string;
  /** What the enhancement adds. */
  readonly extra: string | null;
}

export interface CardSet {
  readonly name: string;
  readonly pieces: readonly { readonly name: string }[];
  readonly bonuses: readonly { readonly pieces: number; readonly effects: readonly string[] }[];
}

/**
 * The list's record of an item, with whatever the official card knows better. `copies` are all
 * that the card speaks for, the item among them.
 */
export function itemCardModel(
  item: ItemRecord,
  card: FullItem | null,
  set: ArcanaSet | null,
  copies: readonly ItemRecord[] = [item],
): ItemCardModel {
  const name = card?.name ?? item.name;
  const imprint = card?.imprint ?? [];
  const imprintLines = card?.imprintCount ?? item.subStatCount;
  const isChoice = card?.imprintRandom && imprintLines > 0;
  const race = item.race === "All" ? null : item.race;
  return {
    name: card?.enchant ? `+${card.enchant} ${name}` : name,
    about: joined(card?.gradeName ?? item.gradeName, slotText(item), race),
    facts: factsOf(item, card),
    stats: (card?.mainStats ?? item.mainStats).map(cardStat),
    imprint: {
      title: joined("Soul imprint", isChoice && `${imprintLines} of these`),
      rows: imprint.map(cardStat),
    },
    desc: card?.desc ?? null,
    set: card?.set ?? set,
    slots: slotsOf(item, card, imprint.length > 0 ? 0 : imprintLines),
    origin: originOf(item, card, copies),
  };
}

function factsOf(item: ItemRecord, card: FullItem | null): string {
  const itemLevel = card?.itemLevel ?? item.itemLevel;
  const bonus = card?.itemLevelBonus ?? 0;
  const equipLevel = card?.equipLevel ?? item.equipLevel;
  const classes = card?.classes.length ? card.classes : item.classes;
  const isForClasses = item.type === "Equip" || item.type === "Accessory";
  return joined(
    itemLevel > 0 && `Item level ${itemLevel}${bonus > 0 ? ` (+${bonus})` : ""}`,
    equipLevel > 1 && `Requires level ${equipLevel}`,
    isForClasses && (classes.join(", ") || "Every class"),
  );
}

function slotsOf(item: ItemRecord, card: FullItem | null, imprintLines: number): string {
  const manastones = card?.stoneSlots ?? item.magicStoneSlots;
  const theostones = card?.godStoneSlots ?? item.godStoneSlots;
  const maxEnchant = card?.maxEnchant ?? item.maxEnchant;
  const maxExceed = card?.maxExceed ?? item.maxExceed;
  return joined(
    imprintLines > 0 && countWord(imprintLines, "soul imprint line", "soul imprint lines"),
    manastones > 0 && countWord(manastones, "manastone slot", "manastone slots"),
    theostones > 0 && countWord(theostones, "theostone slot", "theostone slots"),
    maxEnchant > 0 && `Enhances to +${maxEnchant}`,
    maxExceed > 0 && `Breakthrough to +${maxExceed}`,
  );
}

function originOf(item: ItemRecord, card: FullItem | null, copies: readonly ItemRecord[]): string {
  const others = copies.filter(({ id }) => id !== item.id);
  const own = card?.sources.length ? card.sources : item.sources;
  const sources = new Set([...own, ...others.flatMap(copy => copy.sources)]);
  const trades = [card?.tradable ?? item.tradable, ...others.map(copy => copy.tradable)];
  const ids = [item, ...others].map(({ id }) => id).sort((a, b) => a - b);
  return joined(
    sources.size > 0 && `From ${[...sources].join(", ")}`,
    tradeText(trades),
    `${others.length > 0 ? "Ids" : "Id"}\u00a0${ids.join(", ")}`,
  );
}

function tradeText(trades: readonly boolean[]): string {
  const count = trades.filter(Boolean).length;
  if (count === trades.length) return "Can be traded";
  return count === 0 ? "Cannot be traded" : `${count} of ${trades.length} copies can be traded`;
}

function cardStat({
  name,
  min,
  value,
  extra = null,
}: StatLine & { extra?: string | null }): CardStat {
  return { name, value: rangeText(min, value), extra };
}

/** What a card says that shows the list's record alone. */
const LIST_COPY_NOTES: Readonly<Record<LookupFailure, string>> = {
  "not-found": "The official site has no card for this item now: the list’s copy at +0.",
  offline: "Offline: the list’s copy of the official card at +0.",
  failed: "The official site is not serving item cards right now: the list’s copy at +0.",
};

/** Why there is no card at another level, which the words name. */
const NO_LEVEL_WORDS: Readonly<Record<LookupFailure, (at: string) => string>> = {
  "not-found": at => `The official site has no card for this item${at} now`,
  offline: () => "Offline",
  failed: at => `The official site did not answer${at}`,
};

/**
 * What a card says while the official one is read, or can't be had at the level that was asked.
 * `keptLevel` is that of an earlier official card which stays on view.
 */
export function cardStatus(
  answer: Answer<FullItem> | null,
  asked: number,
  keptLevel: number | null,
): string | null {
  const at = asked > 0 ? ` at +${asked}` : "";
  if (!answer) return `Reading the official card${at}`;
  if (answer.ok) return null;
  if (keptLevel === null) return LIST_COPY_NOTES[answer.reason];
  return `${NO_LEVEL_WORDS[answer.reason](at)}: the official card at +${keptLevel} stays on view.`;
}
