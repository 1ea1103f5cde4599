import type { ItemRecord } from "../items/items";
import { placeholderItem } from "../items/placeholder-item";
import type { RecipeRecord } from "./recipes";

/** A recipe with its items. */
export interface RecipeVariant {
  readonly recipe: RecipeRecord;
  readonly product: ItemRecord;
  readonly materials: readonly CraftMaterial[];
  /** What a craft makes instead of the product, with this chance in percent. */
  readonly proc: { readonly chance: number; readonly item: ItemRecord } | null;
}

export interface CraftMaterial {
  readonly item: ItemRecord;
  readonly count: number;
}

/** An item that the index lacks keeps its place in the recipe. */
export function recipeVariant(
  recipe: RecipeRecord,
  byId: ReadonlyMap<number, ItemRecord>,
): RecipeVariant {
  const { product, name, materials, proc } = recipe;
  const itemOf = (id: number) => byId.get(id) ?? placeholderItem(id);
  return {
    recipe,
    product: byId.get(product) ?? placeholderItem(product, name),
    materials: materials.map(({ itemId, count }) => ({ item: itemOf(itemId), count })),
    proc: proc && { chance: proc.chance, item: itemOf(proc.itemId) },
  };
}
