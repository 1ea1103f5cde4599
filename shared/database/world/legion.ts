import type { Faction, ForFaction } from "../words/factions";
import type { Grade } from "../words/grades";

/** One level of a Legion. */
export interface LegionLevel {
  readonly level: number;
  /** Of all levels up to this one. */
  readonly exp: number | null;
  /** Of this level alone. */
  readonly expLevel: number | null;
  readonly members?: number | null;
  readonly officers?: number | null;
  /** All that members get at this level: "EXP Gain Increase +3%". */
  readonly perks: readonly string[];
}

/** What the section knows besides the levels. */
export interface LegionInfo {
  readonly members: number | null;
  readonly officers: number | null;
  /** The quest that opens Legions. */
  readonly unlock: Readonly<Record<Faction, string | null>>;
  readonly halls: readonly LegionHall[];
  /** How many decorations of each kind a Hall holds. */
  readonly slots: Readonly<Record<HallSlot, number>>;
  readonly decorations: readonly HallDecoration[];
}

export interface LegionHall {
  readonly name: string;
  readonly faction: Faction;
  readonly rent: number;
  readonly currency: string;
  /** How long one rent lasts. */
  readonly days: number;
  /** The level that a Legion needs for it. */
  readonly level: number | null;
}

export type HallSlot = "Colossus" | "Statue" | "Artwork";

export interface HallDecoration {
  /** "Colossus: Warden Santras". */
  readonly name: string;
  readonly slot: HallSlot;
  readonly grade: Grade;
  readonly faction: ForFaction;
  /** "Justice [Nezekan] +35". */
  readonly stats: readonly string[];
  readonly from: readonly string[];
  readonly id: number | null;
  /** Path of its picture on the publisher's asset host. */
  readonly icon?: string;
  readonly item?: number;
}
