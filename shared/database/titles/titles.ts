import type { Faction, ForFaction } from "../words/factions";
import type { Grade, GradeName } from "../words/grades";

/** A title as one faction has it; hardly any belongs to both. */
export interface TitleRecord {
  /** Begins with 1 for Elyos and 2 for Asmodians; the rest is the same in a pair. */
  readonly id: number;
  readonly name: string;
  readonly grade: Grade;
  readonly gradeName: GradeName;
  readonly faction: ForFaction;
  /** Where it is worn. Without a slot it gives no stats and has no picture. */
  readonly category: TitleSlot | null;
  /** What kind of deed earns it. */
  readonly kind: string;
  /** Whether the game's own list shows it. */
  readonly visible: boolean;
  readonly how: string | null;
  /** What it gives while it is worn: "Attack Bonus +5". */
  readonly equip: readonly string[];
  /** What it gives for being owned. */
  readonly collection: readonly string[];
  /** The picture of its slot. */
  readonly pic: string | null;
  readonly added?: true;
}

export type TitleSlot = "Attack" | "Defense" | "Etc";

export interface TitlesExtra {
  /** How many visible titles each faction has for each slot. */
  readonly visible: Readonly<Record<Faction, Readonly<Record<TitleSlot | "none", number>>>>;
}
