/** A boss of the Nightmare instance. */
export interface NightmareBoss {
  readonly name: string;
  /** Its NPC ids at the levels 1 to 10. */
  readonly ids: readonly number[];
  /** The id of the instance. */
  readonly dungeon: number;
  /** The part of the instance that it stands in. */
  readonly zone: string | null;
  readonly level: number | null;
  readonly pic: string | null;
  /** The name of its picture, as `monsterIconUrl` takes it. */
  readonly monsterIcon: string | null;
  readonly unconfirmed?: string;
}

export interface AwakeningTower {
  readonly tower: string;
  /** The easiest first. */
  readonly tiers: readonly AwakeningTier[];
}

export interface AwakeningTier {
  /** The id of the instance. */
  readonly id: number;
  readonly difficulty: AwakeningDifficulty;
  readonly bosses: readonly { readonly id: number; readonly name: string }[];
  readonly unconfirmed?: string;
}

export const AWAKENING_DIFFICULTIES = [
  "Easy",
  "Normal",
  "Hard",
  "Challenge",
  "Insane",
  "Hell",
  "Doom",
] as const;
export type AwakeningDifficulty = (typeof AWAKENING_DIFFICULTIES)[number];
