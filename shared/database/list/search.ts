/** Shorter ones would find nearly everything. */
const SHORTEST_QUERY = 2;

/** What a search looks through in one row. */
export interface SearchTexts {
  /** In lower case, a line for each text: no word reaches from one into the next. */
  readonly text: string;
  /** Each after a line break, so that only its first digits are found. */
  readonly ids: string;
}

export type Search = (texts: SearchTexts) => boolean;

export interface SearchRule {
  /** The query is one phrase, not words that may stand anywhere. */
  readonly asPhrase?: boolean;
  /** Whether digits alone also find ids that begin with them, or nothing but these. */
  readonly ids?: "also" | "only";
}

/** The typed text in lower case with single blanks; null while it is too short to search for. */
export function normaliseQuery(typed: string): string | null {
  const query = typed.trim().toLowerCase().replace(/\s+/g, " ");
  return query.length < SHORTEST_QUERY ? null : query;
}

/** Lower-casing takes longer than searching: make these once for each row, not for each search. */
export function searchTexts(
  texts: readonly (string | null | undefined)[],
  ids: readonly number[] = [],
): SearchTexts {
  return {
    text: texts.filter(Boolean).join("\n").toLowerCase(),
    ids: ids.map(id => `\n${id}`).join(""),
  };
}

/** Finds the rows that a typed text means: all of them while it is too short. */
export function searchFor(typed: string, { asPhrase, ids }: SearchRule = {}): Search {
  const query = normaliseQuery(typed);
  if (query === null) return () => true;
  const inText = asPhrase ? phraseIn(query) : wordsIn(query);
  if (!ids || !/^\d+$/.test(query)) return inText;
  const firstDigits = `\n${query}`;
  if (ids === "only") return row => row.ids.includes(firstDigits);
  return row => inText(row) || row.ids.includes(firstDigits);
}

function wordsIn(query: string): Search {
  const words = query.split(" ");
  return words.length === 1
    ? phraseIn(query)
    : ({ text }) => words.every(word => text.includes(word));
}

function phraseIn(query: string): Search {
  return ({ text }) => text.includes(query);
}
