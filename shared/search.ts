/**
 * How every search field of the program finds: each typed word stands anywhere in a text, in any order.
 * Both sides are folded, the texts once and not for each search: that takes longer than searching.
 */

/** Some keyboards write an apostrophe as an accent. */
const APOSTROPHES = /['’‘ʼ＇`´]/g;
const ACCENTS = /[\u0300-\u036f]/g;

/** What reads alike is one: "Idun's Lake" and "iduns lake", "Émile" and "emile", "㎏" and "kg". */
export function foldText(text: string): string {
  return text
    .replace(APOSTROPHES, "")
    .normalize("NFKD")
    .toLowerCase()
    .replace(ACCENTS, "")
    .normalize("NFC");
}

/** The folded words of what somebody typed. */
export function searchWords(typed: string): readonly string[] {
  return foldText(typed).split(/\s+/).filter(Boolean);
}

/** Whether a folded text has them all; without words, every text has. */
export function holdsWords(text: string, words: readonly string[]): boolean {
  return words.every(word => text.includes(word));
}

/** What is called exactly as typed comes first, in whatever order the rest stands. */
export function namedFirst<Thing>(
  things: readonly Thing[],
  typed: string,
  nameOf: (thing: Thing) => string,
): readonly Thing[] {
  const name = searchWords(typed).join(" ");
  const isNamed = (thing: Thing) => foldText(nameOf(thing)) === name;
  return name !== "" && things.some(isNamed)
    ? [...things.filter(isNamed), ...things.filter(thing => !isNamed(thing))]
    : things;
}
