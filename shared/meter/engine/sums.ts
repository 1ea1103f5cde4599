/** What befell a being, and its healing. */
export interface Sums {
  /** Counted damage on it. */
  struck: number;
  /** Damage of hits on it, counted or not. */
  taken: number;
  healing: number;
  deaths: number;
}

export interface NumberedSums extends Sums {
  /** Counted from 0 in the order in which they came. */
  readonly number: number;
}

export function noSums(): Sums {
  return { struck: 0, taken: 0, healing: 0, deaths: 0 };
}

export function addSums(into: Sums, sums: Sums | undefined): void {
  if (!sums) return;
  into.struck += sums.struck;
  into.taken += sums.taken;
  into.healing += sums.healing;
  into.deaths += sums.deaths;
}
