export interface ChoiceGroup {
  readonly label?: string;
  readonly choices: readonly { readonly value: string; readonly label: string }[];
}

/** Levels that a filter offers as one choice. */
export interface Band {
  readonly from: number;
  /** Infinite for the last one. */
  readonly to: number;
}

/** Bands that hold none of the levels are left out. "lv:10-19" reads "Level 10–19"; "il:100-" has no end. */
export function bandChoices(
  kind: string,
  word: string,
  levels: readonly number[],
  bandsUpTo: (highest: number) => readonly Band[],
): ChoiceGroup["choices"] {
  return bandsUpTo(Math.max(0, ...levels))
    .filter(({ from, to }) => levels.some(level => from <= level && level <= to))
    .map(({ from, to }) => {
      if (to === Number.POSITIVE_INFINITY) {
        return { value: `${kind}:${from}-`, label: `${word} ${from}+` };
      }
      const label = from === to ? `${word} ${from}` : `${word} ${from}–${to}`;
      return { value: `${kind}:${from}-${to}`, label };
    });
}

/** By tens. The highest level stands alone: most players have it. */
export function bandsByTens(highest: number): readonly Band[] {
  const bands: Band[] = [];
  for (let from = 1; from < highest; from = from - (from % 10) + 10) {
    bands.push({ from, to: Math.min(from - (from % 10) + 9, highest - 1) });
  }
  return highest > 0 ? [...bands, { from: highest, to: highest }] : bands;
}

/** What a choice stands for; null for "all", and for whatever no list of these kinds offers. */
export function readBand<Kind extends string>(
  choice: string,
  kinds: readonly Kind[],
): (Band & { readonly kind: Kind }) | null {
  const [, word, from, to] = /^(\w+):(\d+)-(\d*)$/.exec(choice) ?? [];
  const kind = kinds.find(each => each === word);
  if (!kind) return null;
  return { kind, from: Number(from), to: to ? Number(to) : Number.POSITIVE_INFINITY };
}
