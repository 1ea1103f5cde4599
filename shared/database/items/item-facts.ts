import type { FullItem } from "../../lookup/types";
import { countWord, grouped, joined, rangeText } from "../words/words";
import type { StatLine } from "./items";

/** What a card tells in its head, below a heading of its own, or not at all. */
type ToldApart =
  | ("id" | "name" | "enchant" | "grade" | "gradeName" | "category" | "type" | "race" | "icon")
  | ("mainStats" | "imprint" | "imprintRate" | "imprintRandom" | "skills" | "stones" | "godStones")
  | ("set" | "desc" | "itemLevelBonus" | "tradablePersonal" | "coolTime" | "duration");

/** All else that is known of an item. Each fact has its words below. */
type ItemFacts = Omit<FullItem, ToldApart>;

/** The lines of a card in which facts stand side by side: who can use it, what it takes, whence it comes. */
type FactLine = "needs" | "slots" | "origin";

type FactWords<Fact extends keyof ItemFacts> = (
  value: NonNullable<ItemFacts[Fact]>,
  item: Partial<FullItem>,
) => string | false;

/** Every card of an item tells its facts so, in this order: the database's, the official one, a character's. */
const FACTS: {
  readonly [Fact in keyof ItemFacts]: readonly [line: FactLine, words: FactWords<Fact>];
} = {
  itemLevel: ["needs", (level, item) => `Item level ${level}${addedText(item.itemLevelBonus)}`],
  equipLevel: ["needs", level => level > 1 && `Requires level ${level}`],
  classes: ["needs", classes => classes.join(", ")],
  imprintCount: ["slots", counted("soul imprint line")],
  stoneSlots: ["slots", counted("manastone slot")],
  godStoneSlots: ["slots", counted("theostone slot")],
  maxEnchant: ["slots", level => level > 0 && `Enhances to +${level}`],
  maxExceed: ["slots", level => level > 0 && `Breakthrough to +${level}`],
  sources: [
    "origin",
    sources => sources.length > 0 && `From ${sources.map(originName).join(", ")}`,
  ],
  tradable: ["origin", canTrade => (canTrade ? "Can be traded" : "Cannot be traded")],
};

/** "monsters" for "Looted from monsters": the line has said "From". */
function originName(source: string): string {
  return source.replace(/^\w+ from /, "");
}

/** One of the lines, of whatever is known. */
export function factLine(line: FactLine, item: Partial<FullItem>): string {
  return joined(
    ...(Object.keys(FACTS) as (keyof ItemFacts)[]).map(fact => {
      const [place, words] = FACTS[fact] as readonly [FactLine, FactWords<keyof ItemFacts>];
      const value = item[fact];
      return place === line && value !== null && value !== undefined && words(value, item);
    }),
  );
}

export interface StatFact {
  readonly name: string;
  readonly value: string;
  /** What the enhancement adds. */
  readonly extra: string | null;
}

export function statFacts(
  stats: readonly (StatLine & { readonly extra?: string | null })[],
): readonly StatFact[] {
  return stats.map(({ name, min, value, extra = null }) => ({
    name,
    value: rangeText(min, value),
    extra: extra && grouped(extra),
  }));
}

function addedText(bonus = 0): string {
  return bonus > 0 ? ` (+${bonus})` : "";
}

function counted(what: string): (count: number) => string | false {
  return count => count > 0 && countWord(count, what, `${what}s`);
}
