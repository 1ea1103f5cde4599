import type { ForFaction } from "../words/factions";
import type { RewardRecord } from "./rewards";

export interface AchievementRecord {
  /** The group's key, a slash and its own: "bosses/rotten-kutar". */
  readonly key: string;
  readonly name: string;
  /** The name of its section of the journal. */
  readonly category: string;
  /** The name of its group there. */
  readonly group: string;
  /** What the game counts. */
  readonly how: string;
  /** Rising thresholds; empty for what is done once. */
  readonly tiers: readonly number[];
  readonly faction: ForFaction;
  /** What all its tiers give together. */
  readonly rewards: readonly AchievementReward[];
  readonly titleNames: readonly string[];
  /** The ids of these titles, mostly one for each faction. */
  readonly titles: readonly number[];
  /** The NPC ids of the bosses that it names. */
  readonly npcs?: readonly number[];
  readonly unconfirmed?: string;
  readonly season?: string;
}

export interface AchievementReward extends RewardRecord {
  readonly count: number;
  readonly id: number;
}

export interface AchievementsExtra {
  readonly sections: readonly JournalSection[];
  readonly seasons: Readonly<Record<string, { readonly from: string; readonly to: string }>>;
}

export interface JournalSection {
  readonly name: string;
  readonly groups: readonly JournalGroup[];
}

export interface JournalGroup {
  readonly name: string;
  readonly key: string;
  readonly rows: number;
  /** How many names of titles its rows give. */
  readonly titles: number;
}
