import { factionText } from "../words/factions";
import { joined } from "../words/words";
import type { RecipeRow } from "./recipe-book";
import type { RecipeVariant } from "./recipe-variants";
import type { RecipeRecord } from "./recipes";

/** "Professional 50" */
export function masteryText({ tier, level }: RecipeRecord): string {
  return tier === null || level === null ? "No mastery" : `${tier} ${level}`;
}

/** "Epic · Greatsword · Both factions" */
export function recipeLine({ factions }: RecipeRow, { product }: RecipeVariant): string {
  return joined(
    product.gradeName,
    product.slotWord || product.category,
    factionText(factions.length > 1 ? "Both" : factions[0]),
  );
}
