import type { ForFaction } from "../words/factions";
import type { Grade, GradeName } from "../words/grades";
import type { ZoneOfOrigin } from "../words/zone-names";
import type { PurchaseLimit } from "./purchases";

/** One thing that a merchant sells. */
export interface ShopLine {
  readonly shop: string;
  readonly kind: ShopKind;
  readonly name: string;
  /** How many one purchase gives. */
  readonly count: number;
  readonly grade: Grade;
  readonly gradeName: GradeName;
  /** Empty when no price is known. */
  readonly cost: readonly ShopCost[];
  readonly limit: PurchaseLimit | null;
  /** The last day on which it is sold. */
  readonly until: string | null;
  /** The shop's own shelf. */
  readonly category: string | null;
  readonly faction: ForFaction | null;
  /** The item's id on the official site. */
  readonly id: number | null;
  /** The same, only where the item index holds it. */
  readonly item?: number;
  /** Path of its picture on the publisher's asset host. */
  readonly icon?: string;
  /** The id of the skin that it is. */
  readonly skin?: number;
  /** The id of the wings that it is. */
  readonly wing?: number;
  readonly classes?: readonly string[];
  readonly unconfirmed?: string;
}

/** An exchange takes other things than Kina. */
export type ShopKind = "npc" | "exchange";

export interface ShopCost {
  readonly count: number;
  readonly currency: string;
}

export interface ShopsExtra {
  readonly shops: readonly ShopInfo[];
}

export interface ShopInfo {
  readonly shop: string;
  readonly kind: ShopKind;
  readonly currencies: readonly string[];
  /** How many things it sells. */
  readonly items: number;
  /** What its merchants are called. */
  readonly merchants: readonly string[];
  /** Where they stand. */
  readonly regions: readonly string[];
  readonly zones: readonly ZoneOfOrigin[];
  readonly npcs: readonly number[];
}
