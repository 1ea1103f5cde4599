/** How high the names of areas are painted on a zone's picture, as a part of its side. */
export const LETTERING = 28 / 2048;

/** How names are set: those of three words and more on two lines. */
export function letteringLines(name: string): readonly string[] {
  const set = name.replaceAll("'", "’");
  const [, first, second] = /^(\S+ \S+) (\S.*)$/.exec(set) ?? [];
  return first && second ? [first, second] : [set];
}
