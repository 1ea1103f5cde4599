import { itemKey } from "../items/item-copies";
import type { ItemRecord } from "../items/items";
import type { RecipeBook } from "./recipe-book";
import type { RecipeVariant } from "./recipe-variants";
import type { RecipeRecord } from "./recipes";

export const MAX_CRAFTS = 9999;

/** What a number of crafts takes and makes. */
export interface CraftPlan {
  /** Each material, and below an opened one what it is made of. */
  readonly lines: readonly CraftLine[];
  /** What has to be bought: each material once, however many lines it has. */
  readonly leaves: readonly CraftLeaf[];
  readonly makes: number;
  readonly proc: CraftProc | null;
}

export interface CraftLeaf {
  /** The item's `itemKey` without race: its copies share one price. */
  readonly key: string;
  readonly item: ItemRecord;
  readonly need: number;
}

export interface CraftLine extends CraftLeaf {
  /** 1 below an opened material. */
  readonly depth: 0 | 1;
  /** Who makes it; null at depth 1. */
  readonly maker: RecipeVariant | null;
  /** How often its maker is used; 0 while it is bought. */
  readonly crafts: number;
}

export interface CraftProc {
  readonly item: ItemRecord;
  /** In percent. */
  readonly chance: number;
  /** How many of the crafts it comes to. */
  readonly expected: number;
}

/** `opened` holds the keys of the materials that are crafted from their own recipe. */
export function planCrafts(
  book: RecipeBook,
  planned: RecipeVariant,
  crafts: number,
  opened: ReadonlySet<string>,
): CraftPlan {
  const { recipe, materials, proc } = planned;
  const lines = materials.flatMap(({ item, count }): readonly CraftLine[] => {
    const key = itemKey(item, false);
    const need = count * crafts;
    const maker = makerOf(book, key, planned);
    if (!maker || !opened.has(key)) return [{ key, item, need, depth: 0, maker, crafts: 0 }];
    const makerCrafts = Math.ceil(need / maker.recipe.count);
    return [
      { key, item, need, depth: 0, maker, crafts: makerCrafts },
      ...maker.materials.map(part => ({
        key: itemKey(part.item, false),
        item: part.item,
        need: part.count * makerCrafts,
        depth: 1 as const,
        maker: null,
        crafts: 0,
      })),
    ];
  });
  return {
    lines,
    leaves: leavesOf(lines),
    makes: crafts * recipe.count,
    proc: proc && { ...proc, expected: (crafts * proc.chance) / 100 },
  };
}

/**
 * The recipe for a material that suits whoever makes the planned one. Whatever takes the planned product
 * itself is no way to it.
 */
function makerOf(book: RecipeBook, key: string, planned: RecipeVariant): RecipeVariant | null {
  const { faction, profession, id } = planned.recipe;
  const product = itemKey(planned.product, false);
  const order: readonly ((recipe: RecipeRecord) => number)[] = [
    recipe => (recipe.faction === faction ? 0 : 1),
    recipe => (recipe.profession === profession ? 0 : 1),
    ({ count }) => count,
    ({ mastery }) => mastery ?? 0,
    ({ id }) => id,
  ];
  const [best] = (book.byProduct.get(key) ?? [])
    .filter(
      ({ recipe, materials }) =>
        recipe.id !== id && materials.every(({ item }) => itemKey(item, false) !== product),
    )
    .sort((a, b) => {
      const decisive = order.find(rank => rank(a.recipe) !== rank(b.recipe));
      return decisive ? decisive(a.recipe) - decisive(b.recipe) : 0;
    });
  return best ?? null;
}

function leavesOf(lines: readonly CraftLine[]): readonly CraftLeaf[] {
  const leaves = new Map<string, CraftLeaf>();
  for (const { key, item, need, crafts } of lines) {
    if (crafts > 0) continue;
    const known = leaves.get(key);
    leaves.set(key, { key, item: known?.item ?? item, need: need + (known?.need ?? 0) });
  }
  return [...leaves.values()];
}
