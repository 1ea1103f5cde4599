/*
 * Turns a build into short words with an explanation each. `buildChips` calls the maker that
 * `CHIPS` holds for each id asked for and leaves out those with nothing to say, so the caller's
 * list decides both the choice and the order. A new `ChipId` needs its maker in `CHIPS`, or the
 * types don't fit.
 */
import type { BuildView } from "../../../shared/builds/build-view";
import type { ClassRecord } from "../../../shared/catalog/class-records";
import { PRODUCT_NAME } from "../../../shared/constants";
import { counted, numberText } from "../../../shared/words/numbers";
import { balancePatches, staleOf, staleWords } from "./balance-patches";
import { LOW_SAMPLE_WORDS, rankWordOf, rankWords } from "./build-words";
import { buildDayWords } from "./days";

/** A word about a build, with what explains it. */
export interface Chip {
  readonly id: ChipId;
  readonly word: string;
  /** Heads the explanation; left out, it is the word. */
  readonly title?: string;
  readonly about: string;
  readonly tone?: "yours" | "top" | "low";
  readonly hasHeart?: boolean;
}

export type ChipId = "yours" | "likes" | "updated" | "stale" | "rank" | "low";

/** Those of the chips that hold for the build, in the order asked for. */
export function buildChips(
  build: BuildView,
  owner: Pick<ClassRecord, "name">,
  ids: readonly ChipId[],
): Chip[] {
  return ids.flatMap(id => {
    // Asked for `rank` and `yours`, an own build without a rank gets just `yours`, with no gap
    // before it.
    const chip = CHIPS[id](build, owner.name);
    return chip ? [{ id, ...chip }] : [];
  });
}

/**
 * The id is left out because `buildChips` adds the one it looked the maker up by.
 */
type ChipMaker = (build: BuildView, className: string) => Omit<Chip, "id"> | null;

/**
 * The same `updatedAt` means something else for each origin.
 */
const CHANGED: Readonly<Record<BuildView["origin"], string>> = {
  top: "When the top players' numbers were last made",
  own: "When you last saved it",
  shipped: "When its author last changed it",
};

const CHIPS: Readonly<Record<ChipId, ChipMaker>> = {
  yours: ({ origin }) =>
    origin === "own"
      ? {
          word: "Yours",
          about: `Made in ${PRODUCT_NAME} or pasted from a code; kept on this PC`,
          tone: "yours",
        }
      : null,
  // Only null leaves this out: a build with 0 likes still shows them.
  likes: ({ likes }) =>
    likes === null
      ? null
      : {
          word: numberText(likes),
          title: counted(likes, "like"),
          about: "How many players liked it at its source",
          hasHeart: true,
        },
  updated({ updatedAt, origin }) {
    const day = buildDayWords(updatedAt);
    return day ? { word: `Updated ${day}`, about: CHANGED[origin] } : null;
  },
  stale(build) {
    // Null for the user's own builds, however old they are.
    const patch = staleOf(build, balancePatches);
    return patch && { word: "Stale · pre-patch", about: staleWords(build, patch), tone: "low" };
  },
  rank(build, className) {
    const word = rankWordOf(build);
    return word && { word, about: rankWords(build, className), tone: "top" };
  },
  low: ({ top }) =>
    top?.lowSample ? { word: "Low sample", about: LOW_SAMPLE_WORDS, tone: "low" } : null,
};
