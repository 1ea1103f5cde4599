import type { Faction } from "../words/factions";

export const PROFESSIONS = [
  "Blacksmithing",
  "Armorsmithing",
  "Handicrafting",
  "Alchemy",
  "Cooking",
] as const;
export type Profession = (typeof PROFESSIONS)[number];

/** `database/recipes.json` is a bare list of these by rising id. */
export interface RecipeRecord {
  readonly id: number;
  /** The id of the item that one craft makes. */
  readonly product: number;
  readonly count: number;
  /** The product's name. */
  readonly name: string;
  readonly profession: Profession;
  /** The game's word for the kind of product: "Misc_Alchemy". */
  readonly type: string;
  /** Whose characters learn it. */
  readonly faction: Faction;
  /** Null, with `level` and `mastery`, where no mastery is needed. */
  readonly tier: "Novice" | "Professional" | null;
  /** Within the tier, 1 to 50. */
  readonly level: number | null;
  /** Over both tiers, 1 to 100. */
  readonly mastery: number | null;
  readonly materials: readonly RecipeMaterial[];
  /** What a craft makes instead of the product, with this chance in percent. */
  readonly proc: { readonly chance: number; readonly itemId: number } | null;
  readonly gauge: number;
  /** How a second table agreed with it when it was made. */
  readonly map: "same" | "differs" | "absent";
}

export interface RecipeMaterial {
  readonly itemId: number;
  readonly count: number;
}
