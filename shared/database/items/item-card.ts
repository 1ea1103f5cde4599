import type { Answer, FullItem, LookupFailure } from "../../lookup/types";
import { joined } from "../words/words";
import type { ArcanaSet } from "./arcana-sets";
import { factLine, type StatFact, statFacts } from "./item-facts";
import { slotText } from "./item-words";
import { type ItemRecord, isGear } from "./items";

/** What an item's card says, from top to bottom. Texts and lists may be empty. */
export interface ItemCardModel {
  /** "+9 Halaskar High Jarl Greatsword" */
  readonly name: string;
  readonly about: string;
  readonly facts: string;
  readonly stats: readonly StatFact[];
  readonly imprint: { readonly title: string; readonly rows: readonly StatFact[] };
  readonly desc: string | null;
  readonly set: CardSet | null;
  readonly slots: string;
  readonly origin: string;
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
  const facts = joinedFacts(item, card);
  const { imprint = [], imprintCount } = facts;
  const isChoice = card?.imprintRandom && imprintCount > 0;
  const race = item.race === "All" ? null : item.race;
  const others = copies.filter(({ id }) => id !== item.id);
  return {
    name: card?.enchant ? `+${card.enchant} ${name}` : name,
    about: joined(card?.gradeName ?? item.gradeName, slotText(item), race),
    facts: factLine("needs", facts),
    stats: statFacts(card?.mainStats ?? item.mainStats),
    imprint: {
      title: joined("Soul imprint", isChoice && `${imprintCount} of these`),
      rows: statFacts(imprint),
    },
    desc: card?.desc ?? null,
    set: card?.set ?? set,
    // Lines that are listed needn't be counted.
    slots: factLine("slots", imprint.length > 0 ? { ...facts, imprintCount: 0 } : facts),
    origin: originOf(item, facts, others),
  };
}

/** A fact that only the official card knows comes along by itself. */
function joinedFacts(item: ItemRecord, card: FullItem | null) {
  const classes = card?.classes.length ? card.classes : item.classes;
  return {
    ...card,
    itemLevel: (card?.itemLevel ?? item.itemLevel) || null,
    equipLevel: card?.equipLevel ?? item.equipLevel,
    classes: isGear(item) ? [classes.join(", ") || "Every class"] : [],
    imprintCount: card?.imprintCount ?? item.subStatCount,
    stoneSlots: card?.stoneSlots ?? item.magicStoneSlots,
    godStoneSlots: card?.godStoneSlots ?? item.godStoneSlots,
    maxEnchant: card?.maxEnchant ?? item.maxEnchant,
    maxExceed: card?.maxExceed ?? item.maxExceed,
    sources: card?.sources.length ? card.sources : item.sources,
    tradable: card?.tradable ?? item.tradable,
  };
}

/** Where any of the copies comes from, and how many of them trade. */
function originOf(
  item: ItemRecord,
  { sources, tradable }: ReturnType<typeof joinedFacts>,
  others: readonly ItemRecord[],
): string {
  const trades = [tradable, ...others.map(copy => copy.tradable)];
  const count = trades.filter(Boolean).length;
  const isMixed = count > 0 && count < trades.length;
  const ids = [item, ...others].map(({ id }) => id).sort((a, b) => a - b);
  return joined(
    factLine("origin", {
      sources: [...new Set([...sources, ...others.flatMap(copy => copy.sources)])],
      tradable: isMixed ? null : tradable,
    }),
    isMixed && `${count} of ${trades.length} copies can be traded`,
    `${others.length > 0 ? "Ids" : "Id"}\u00a0${ids.join(", ")}`,
  );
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
