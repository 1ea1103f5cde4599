import { grouped } from "../../grouped";
import { remembered } from "../../remembered";
import { itemKey, KEY_SEPARATOR, raceBlindKey } from "../items/item-copies";
import { FACTIONS } from "../words/factions";
import type { CraftMaterial, RecipeVariant } from "./recipe-variants";

type Twins = ReadonlyMap<RecipeVariant, RecipeVariant>;
type KeyOf = (variant: RecipeVariant) => string;

/**
 * Which Elyos recipe is which Asmodian one, in both directions. Those that take the same materials find
 * each other first, then those whose materials are each faction's own.
 */
export function findTwins(variants: readonly RecipeVariant[]): Twins {
  const twins = new Map<RecipeVariant, RecipeVariant>();
  for (const keyOf of [recipeGroupKey, recipePairKey]) {
    const alone = variants.filter(variant => !twins.has(variant));
    const [elyos, asmodian] = FACTIONS.map(faction =>
      alone.filter(({ recipe }) => recipe.faction === faction),
    ) as [RecipeVariant[], RecipeVariant[]];
    const candidates = grouped(asmodian, keyOf);
    for (const one of elyos) {
      const twin = candidates
        .get(keyOf(one))
        ?.find(other => !twins.has(other) && sameMaterials(one, other));
      if (twin) twins.set(one, twin).set(twin, one);
    }
  }
  return twins;
}

/** Two recipes with the same key make the same from the same. */
const recipeGroupKey: KeyOf = variant =>
  [recipePairKey(variant), ...variant.materials.map(materialKey).sort()].join("\n");

/** The same, whatever the materials are. */
const recipePairKey: KeyOf = remembered(({ recipe, product, materials, proc }: RecipeVariant) =>
  [
    itemKey(product, false),
    recipe.count,
    recipe.profession,
    recipe.tier,
    recipe.level,
    materials.length,
    proc && itemKey(proc.item, false),
    proc?.chance,
  ].join("\n"),
);

/** Whether they take the same, but for materials that each faction has under a name of its own. */
function sameMaterials(one: RecipeVariant, other: RecipeVariant): boolean {
  const left = [...other.materials];
  const unmatched = one.materials.filter(material => {
    const place = left.findIndex(it => materialKey(it) === materialKey(material));
    if (place !== -1) left.splice(place, 1);
    return place === -1;
  });
  const shapes = (materials: readonly CraftMaterial[]) =>
    materials.map(materialShapeKey).sort().join("\n");
  return shapes(unmatched) === shapes(left);
}

const materialKey = ({ item, count }: CraftMaterial) => `${raceBlindKey(item)}*${count}`;

/** All that two factions' names for one material have in common. */
function materialShapeKey({ item, count }: CraftMaterial): string {
  const { grade, slotWord, extend, equipLevel, itemLevel, classes } = item;
  return [grade, slotWord, extend, equipLevel, itemLevel, classes, count].join(KEY_SEPARATOR);
}
