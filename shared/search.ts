/**
 * How every search field of the program finds: each typed word stands anywhere in a text, in any order.
 * Both sides are folded, the texts once and not for each search: that takes longer than searching.
 */

/** Some keyboards write an apostrophe as an accent. */
const APOSTROPHES = /['’‘ʼ＇`´]/g;
const ACCENTS = /[\u0300-\u036f]/g;
/** The game's chat writes a name in brackets, and nobody remembers where a hyphen stands. */
const GAPS = /[-‐‑‒–—()[\]{}"“”„«»]/g;
/** What a sentence puts beside a name that is copied out of it. Of a long row of dots only the first is tried. */
const STOPS = /^[.,:;!?]+|(?<![.,:;!?])[.,:;!?]+$/g;

/** What reads alike is one: "Idun's Lake" and "[iduns lake]", "Émile" and "emile", "㎏" and "kg". */
export function foldText(text: string): string {
  return text
    .replace(APOSTROPHES, "")
    .normalize("NFKD")
    .toLowerCase()
    .replace(ACCENTS, "")
    .replace(GAPS, " ")
    .normalize("NFC");
}

/** The folded words of what somebody typed. */
export function searchWords(typed: string): readonly string[] {
  return wordsIn(foldText(typed));
}

/** Whether a folded text has them all; without words, every text has. */
export function holdsWords(text: string, words: readonly string[]): boolean {
  return words.every(word => text.includes(word));
}

/**
 * The place of a hit by its folded name: 0 for what is called so, 1 where each word begins one of the
 * name's ("ring" before "earrings"), 2 for all others.
 */
export function placeOfName(name: string, words: readonly string[]): number {
  if (!holdsWords(name, words)) return 2;
  if (wordsIn(name).join(" ") === words.join(" ")) return 0;
  return words.every(word => name.startsWith(word) || name.includes(` ${word}`)) ? 1 : 2;
}

function wordsIn(folded: string): readonly string[] {
  return folded
    .split(/\s+/)
    .map(word => word.replace(STOPS, ""))
    .filter(Boolean);
}
