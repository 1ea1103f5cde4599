import { useMemo } from "react";
import { itemKey } from "../../../../shared/database/items/item-copies";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { MAX_CRAFTS } from "../../../../shared/database/recipes/craft-plan";
import { pickVariant, type RecipeRow } from "../../../../shared/database/recipes/recipe-book";
import type { RecipeVariant } from "../../../../shared/database/recipes/recipe-variants";
import { FACTIONS, type Faction } from "../../../../shared/database/words/factions";
import { clamped, isId, isOneOf, listOf, recordOf } from "../../../../shared/untrusted";
import { storedChoices, useKeptChoice } from "../../../choices/use-kept-choice";

/** What the player means to make with a recipe. */
interface CraftPlan {
  readonly crafts: number;
  /** The ids of the materials that are crafted and not bought. */
  readonly opened: readonly number[];
  readonly faction: Faction;
  /** The one that the list was filtered by when the plan's was chosen. */
  readonly filter: Faction | null;
}

const factionIn = (stored: unknown) => (isOneOf(FACTIONS, stored) ? stored : null);

/** By the id of the recipe's row; null until the player changes anything. */
const planOf = storedChoices<CraftPlan | null>("corvanta.crafts", stored => {
  const { crafts, opened, faction, filter } = recordOf<CraftPlan>(stored);
  const known = factionIn(faction);
  return (
    known && {
      crafts: clamped(crafts, 1, MAX_CRAFTS) ?? 1,
      opened: listOf(opened).filter(isId),
      faction: known,
      filter: factionIn(filter),
    }
  );
});

/** A recipe's plan as the player left it. `preferred` are the factions that its list is filtered by. */
export function useCraftPlan(row: RecipeRow, preferred: readonly Faction[]) {
  const [kept, keep] = useKeptChoice(planOf(String(row.id)));
  const filter = (preferred.length === 1 && preferred[0]) || null;
  // Of the filter and the plan's own faction the later choice holds.
  const faction = kept && (!filter || filter === kept.filter) ? kept.faction : filter;
  const variant = pickVariant(row, faction ? [faction] : []);
  const crafts = kept?.crafts ?? 1;
  const ids = kept?.opened ?? NONE;
  const materials = useMemo(
    () => row.variants.flatMap(({ materials }) => materials.map(({ item }) => item)),
    [row],
  );
  const opened = useMemo(
    () => new Set(materials.filter(({ id }) => ids.includes(id)).map(keyOf)),
    [materials, ids],
  );

  const change = (part: Partial<CraftPlan>) =>
    keep({ crafts, opened: ids, faction: variant.recipe.faction, filter, ...part });
  return {
    variant,
    crafts,
    /** The keys of the materials that are crafted. */
    opened,
    choose: ({ recipe }: RecipeVariant) => change({ faction: recipe.faction }),
    setCrafts: (crafts: number) => change({ crafts }),
    toggle(key: string) {
      // Each faction's recipe may have a copy of its own.
      const copies = materials.filter(item => keyOf(item) === key).map(({ id }) => id);
      const others = ids.filter(id => !copies.includes(id));
      change({ opened: opened.has(key) ? others : [...others, ...copies] });
    },
  };
}

const NONE: readonly never[] = [];
const keyOf = (item: ItemRecord) => itemKey(item, false);
