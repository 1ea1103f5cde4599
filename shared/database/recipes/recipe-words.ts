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
export function recipeLine({ factions }: RecipeRow, { recipe, product }: RecipeVariant): string {
  return joined(
    product.gradeName,
    product.slotWord || recipe.type,
    factionText(factions.length > 1 ? "Both" : factions[0]),
  );
}
