/*
 * Joins the stored recipes with the item index into one recipe book, behind a loader at module
 * level.
 */
import { buildRecipeBook, type RecipeBook } from "../../../../shared/database/recipes/recipe-book";
import type { RecipeRecord } from "../../../../shared/database/recipes/recipes";
import { loadItemIndex } from "../../../database/item-index";
import { loadOnce } from "../../../records/load-once";

export const RECIPE_BOOK = loadOnce(async (): Promise<RecipeBook> => {
  // Neither load needs the other, so both start at once; if one fails, the whole load rejects.
  const [recipes, { byId }] = await Promise.all([
    import("#data/database/recipes.json"),
    loadItemIndex(),
  ]);
  return buildRecipeBook(recipes.default as RecipeRecord[], byId);
});
