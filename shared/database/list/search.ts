import { foldText, holdsWords, searchWords } from "../../search";

/** Shorter ones would find nearly everything. */
const SHORTEST_QUERY = 2;

/** What a search looks through in one row. */
export interface SearchTexts {
  /** Folded, a line for each text: no word reaches from one into the next. */
  readonly text: string;
  /** Each after a line break, so that only its first digits are found. */
  readonly ids: string;
}

export type Search = (texts: SearchTexts) => boolean;

export interface SearchRule {
  /** All words stand in one text: what is made of ingots and a horn is no "ingot horn". */
  readonly inOneText?: boolean;
  /** Whether digits alone also find ids that begin with them, or nothing but these. */
  readonly ids?: "also" | "only";
}

/** The words of a typed text; null while it is too short to search for. */
export function queryWords(typed: string): readonly string[] | null {
  const words = searchWords(typed);
  return words.join(" ").length < SHORTEST_QUERY ? null : words;
}

/** Made once for each row, not for each search. */
export function searchTexts(
  texts: readonly (string | null | undefined)[],
  ids: readonly number[] = [],
): SearchTexts {
  return {
    text: foldText(texts.filter(Boolean).join("\n")),
    ids: ids.map(id => `\n${id}`).join(""),
  };
}

/** Finds the rows that a typed text means: all of them while it is too short. */
export function searchFor(typed: string, { inOneText, ids }: SearchRule = {}): Search {
  const words = queryWords(typed);
  if (words === null) return () => true;
  const inText: Search = ({ text }) =>
    holdsWords(text, words) &&
    (!inOneText || text.split("\n").some(line => holdsWords(line, words)));
  const digits = ids && onlyDigits(words);
  if (!digits) return inText;
  const firstDigits = `\n${digits}`;
  if (ids === "only") return row => row.ids.includes(firstDigits);
  return row => inText(row) || row.ids.includes(firstDigits);
}

/** The number that was typed by itself; null for any other text. */
export function onlyDigits([word = "", ...others]: readonly string[]): string | null {
  return others.length === 0 && /^\d+$/.test(word) ? word : null;
}
