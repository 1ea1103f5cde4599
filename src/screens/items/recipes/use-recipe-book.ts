/*
 * Gives components the recipe book through a hook: one loader at module level builds it, and
 * useLoaded reads it from there.
 */
import { buildRecipeBook, type RecipeBook } from "../../../../shared/database/recipes/recipe-book";
import type { RecipeRecord } from "../../../../shared/database/recipes/recipes";
import { loadItemIndex } from "../../../database/item-index";
import { loadOnce, useLoaded } from "../../../load-once";

const BOOK = loadOnce(async (): Promise<RecipeBook> => {
  // The book needs both parts, so they load side by side and one failure rejects the load.
  const [recipes, { byId }] = await Promise.all([
    import("#data/database/recipes.json"),
    loadItemIndex(),
  ]);
  return buildRecipeBook(recipes.default as RecipeRecord[], byId);
});

/** Null while it loads. */
export const useRecipeBook = () => useLoaded(BOOK);
