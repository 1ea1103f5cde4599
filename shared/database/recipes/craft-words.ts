import { counted, numberText } from "../../words/numbers";
import { joined } from "../words/words";
import type { CraftCost } from "./craft-cost";
import type { CraftLine, CraftProc } from "./craft-plan";
import { kinahText } from "./kinah";
import { masteryText } from "./recipe-words";

/** Below a material's name: "24 crafts · Blacksmithing Novice 40", "Craftable · Alchemy · 31,200 Kinah". */
export function craftLineText({ maker, crafts, need }: CraftLine, price: number | null): string {
  const recipe = maker?.recipe;
  if (recipe && crafts > 0) {
    const times = counted(crafts, "craft");
    return joined(times, `${recipe.profession} ${masteryText(recipe)}`);
  }
  return joined(
    recipe && "Craftable",
    recipe?.profession,
    price !== null && `${kinahText(price * need)} Kinah`,
  );
}

/** What comes after the other item's name: " instead: about 0.8 of 3 crafts." */
export function procEndText({ expected }: CraftProc, crafts: number): string {
  if (crafts === 1) return " instead.";
  return ` instead: ${expectedProcText(expected)} of ${numberText(crafts)} crafts.`;
}

/** "about 0.8", "about 13" */
function expectedProcText(expected: number): string {
  const rounded = expected < 10 ? Math.round(expected * 10) / 10 : Math.round(expected);
  return `about ${numberText(rounded)}`;
}

/** Below the total: "31,780 a craft · 1 of 5 materials have no price yet". */
export function costNote({ kinah, priced, unpriced }: CraftCost, crafts: number): string {
  const all = priced + unpriced;
  const materials = all === 1 ? "material has" : "materials have";
  return joined(
    crafts > 1 && priced > 0 && `${kinahText(kinah / crafts)} a craft`,
    unpriced === 0 ? "Every material priced" : `${unpriced} of ${all} ${materials} no price yet`,
  );
}
