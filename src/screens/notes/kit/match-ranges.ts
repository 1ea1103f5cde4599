import { foldText } from "../../../../shared/search";

/** A part of a text, from its first letter to behind its last. */
export interface MatchRange {
  readonly start: number;
  readonly end: number;
}

/**
 * A letter with all that may join it when it is folded: accents, parts of Korean syllables and the marks
 * of narrow Japanese letters.
 */
const PIECES = /.[\p{M}\u1160-\u11ff\u3130-\u318e\uff9e-\uffdc]*/gsu;

/** Where a text has the searched words, in order and apart from each other. */
export function matchRanges(text: string, words: readonly string[]): MatchRange[] {
  const folded = foldText(text);
  const matches = words.flatMap(word => placesOf(word, folded));
  if (matches.length === 0) return [];
  const ranges =
    text.normalize("NFKC") === text && folded.length === text.length
      ? matches
      : unfolded(matches, text);
  return joined(ranges);
}

function placesOf(word: string, text: string): MatchRange[] {
  const places: MatchRange[] = [];
  for (let start = text.indexOf(word); start >= 0; start = text.indexOf(word, start + 1)) {
    places.push({ start, end: start + word.length });
  }
  return places;
}

/** The same parts of the text as it was. */
function unfolded(matches: readonly MatchRange[], text: string): MatchRange[] {
  // One for each unit of the folded text.
  const pieces: MatchRange[] = [];
  let start = 0;
  for (const [piece] of text.matchAll(PIECES)) {
    const range = { start, end: start + piece.length };
    for (let units = foldText(piece).length; units > 0; units--) pieces.push(range);
    start = range.end;
  }
  return matches.map(match => ({
    start: (pieces[match.start] as MatchRange).start,
    end: (pieces[match.end - 1] as MatchRange).end,
  }));
}

function joined(ranges: readonly MatchRange[]): MatchRange[] {
  const apart: MatchRange[] = [];
  for (const range of ranges.toSorted((a, b) => a.start - b.start)) {
    const last = apart.at(-1);
    if (!last || range.start > last.end) apart.push(range);
    else if (range.end > last.end) apart[apart.length - 1] = { start: last.start, end: range.end };
  }
  return apart;
}
