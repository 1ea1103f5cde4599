import { grouped } from "../../grouped";
import { itemKey, statsDiffer } from "../items/item-copies";
import type { ItemRecord } from "../items/items";
import type { Faction } from "../words/factions";
import { findTwins } from "./recipe-twins";
import { type RecipeVariant, recipeVariant } from "./recipe-variants";
import type { RecipeRecord } from "./recipes";

/** Every recipe, ready to be listed and calculated with. */
export interface RecipeBook {
  /** By rising id. */
  readonly rows: readonly RecipeRow[];
  /** Who makes an item, by its `itemKey` without race. */
  readonly byProduct: ReadonlyMap<string, readonly RecipeVariant[]>;
  /** How many there are: a row may hold two. */
  readonly recipes: number;
}

/** What an Elyos and an Asmodian character both learn is one row. */
export interface RecipeRow {
  /** That of its first recipe. */
  readonly id: number;
  /** The Elyos one first: filters and sorts read that one. */
  readonly variants: readonly [RecipeVariant, ...RecipeVariant[]];
  readonly factions: readonly Faction[];
  /** The factions take other materials, or make something with other stats. */
  readonly differ: boolean;
}

export function buildRecipeBook(
  recipes: readonly RecipeRecord[],
  byId: ReadonlyMap<number, ItemRecord>,
): RecipeBook {
  const all = recipes.map(recipe => recipeVariant(recipe, byId));
  const twins = findTwins(all);
  const rows = all.flatMap(variant => {
    const twin = twins.get(variant);
    if (!twin) return recipeRow([variant]);
    return variant.recipe.faction === "Elyos" ? recipeRow([variant, twin]) : [];
  });
  const byProduct = grouped(all, ({ product }) => itemKey(product, false));
  return { rows: rows.sort((a, b) => a.id - b.id), byProduct, recipes: recipes.length };
}

function recipeRow(variants: RecipeRow["variants"]): RecipeRow {
  return {
    id: variants[0].recipe.id,
    variants,
    factions: variants.map(({ recipe }) => recipe.faction),
    differ:
      statsDiffer(variants.map(({ product }) => product)) ||
      new Set(variants.map(materialNames)).size > 1,
  };
}

function materialNames({ materials }: RecipeVariant): string {
  return materials
    .map(({ item }) => item.name)
    .sort()
    .join("\n");
}

/** The recipe that a row shows: that of the one faction that was asked for, else the first. */
export function pickVariant({ variants }: RecipeRow, factions: readonly Faction[]): RecipeVariant {
  const [faction, ...others] = factions;
  const wanted = others.length === 0 && variants.find(({ recipe }) => recipe.faction === faction);
  return wanted || variants[0];
}
