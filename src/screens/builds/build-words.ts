import type { BuildView, RankWord } from "../../../shared/builds/build-view";
import { oneDecimal } from "../../../shared/builds/rules/words";
import { numberText } from "../../../shared/words/numbers";

export const LOW_SAMPLE_WORDS = "Fewer than 200 characters behind these numbers: an early read";

export function authorWords({ origin, author }: Pick<BuildView, "origin" | "author">): string {
  if (origin === "own") return author ? `Yours · ${author}` : "Yours";
  if (origin === "top") return author;
  return author ? `by ${author}` : "Author not given";
}

export function rankWordOf({ rank }: Pick<BuildView, "rank">): RankWord | null {
  return rank?.word ?? null;
}

/** What a build's rank word rests on; "" without one. */
export function rankWords(
  build: Pick<BuildView, "rank" | "origin" | "top" | "source">,
  className: string,
): string {
  const { rank, origin, top, source } = build;
  if (!rank?.word) return "";
  if (origin === "top" && top) {
    const players = className ? `${className}s` : "players";
    return `What the ${numberText(top.players)} top ${players} tracked run most`;
  }
  const score = rank.score === 0 ? "" : ` (score ${numberText(rank.score)})`;
  return `${rank.word}, as ${hostOf(source) || "its source"} ranks it${score}`;
}

/** The host of an address; "" for what is none. */
export function hostOf(address: string | null): string {
  return address !== null && URL.canParse(address) ? new URL(address).hostname : "";
}

/** How many of the top players run a skill, as far as it is known. */
export function topShareWords(
  { top }: Pick<BuildView, "top">,
  skillId: number,
  className: string,
): string | null {
  const rate = top?.rates[skillId];
  return rate === undefined ? null : `${oneDecimal(rate)} % of top ${className}s run it`;
}
