import type { ForFaction } from "../words/factions";
import type { Grade, GradeName } from "../words/grades";

/** What changes how a character looks: wings, or one piece of a skin. */
interface Look {
  /** The first of `ids`. */
  readonly id: number;
  /** Every item that gives it, in the order of `copies`. */
  readonly ids: readonly number[];
  readonly name: string;
  readonly grade: Grade;
  readonly gradeName: GradeName;
  /** Path of its picture on the publisher's asset host. */
  readonly icon: string;
  readonly copies: readonly LookCopy[];
  readonly sources: readonly string[];
  readonly inIndex: boolean;
}

export interface WingRecord extends Look {
  readonly faction: ForFaction;
}

export interface SkinRecord extends Look {
  /** The pieces of one look share its name. */
  readonly look: string;
  /** "Set" for a whole costume. */
  readonly slot: string;
  readonly kind: SkinKind;
}

export interface LookCopy {
  readonly id: number;
  readonly faction: ForFaction;
  /** Only where it differs from the row's. */
  readonly icon?: string;
  readonly bound: boolean;
  readonly tradable: boolean;
}

export const SKIN_KINDS = ["armor", "weapon", "accessory", "costume"] as const;
export type SkinKind = (typeof SKIN_KINDS)[number];
