import { FACTIONS, type Faction } from "../../../shared/database/words/factions";
import type { ZoneKey } from "../../../shared/map/zones";
import { DROPS } from "../world/drops";
import { MATERIALS } from "../world/materials";
import type { Monster } from "../world/monster";
import { RECIPES } from "../world/recipes";
import { OFFERS } from "../world/shops";
import { factionOf } from "../world/zones";

/** Whom nobody of their own side hunts. */
const TOWNSFOLK: Readonly<Record<Faction, readonly string[]>> = {
  Elyos: ["Verteron", "Dawn Legion"],
  Asmodian: ["Altgard", "Ishalgen Mercenary"],
};

/** Recipes that need what neither grows, drops nor is sold where a faction can go. */
export function unmakeableRecipes(): string[] {
  return FACTIONS.flatMap(faction => {
    const had = new Set(found(faction));
    let left = RECIPES.filter(recipe => recipe.faction === faction);
    for (let before = Number.POSITIVE_INFINITY; left.length < before; ) {
      before = left.length;
      left = left.filter(({ product, proc, materials }) => {
        if (!materials.every(({ itemId }) => had.has(itemId))) return true;
        had.add(product);
        if (proc) had.add(proc.itemId);
        return false;
      });
    }
    return left.map(({ id, name }) => `${id} ${name}`);
  });
}

/** What a faction has without crafting. */
function found(faction: Faction): number[] {
  const isOpen = (zone: ZoneKey) => (factionOf(zone) ?? faction) === faction;
  const canBeHunted = ({ family, area, instance }: Monster) => {
    const folk = FACTIONS.find(side => TOWNSFOLK[side].includes(family?.name ?? ""));
    // The other side's soldiers come through the rifts.
    if (folk) return folk !== faction;
    const areas = area ? [area] : (instance?.areas ?? []);
    return areas.length === 0 || areas.some(({ zone }) => isOpen(zone));
  };
  return [
    ...MATERIALS.flatMap(({ item, spots }) => (spots.some(({ zone }) => isOpen(zone)) ? item : [])),
    ...DROPS.flatMap(({ monster, item }) => (canBeHunted(monster) ? item.id : [])),
    ...OFFERS.flatMap(({ item, shop, faction: side }) => {
      const isThere = shop.zones.length === 0 || shop.zones.some(({ key }) => isOpen(key));
      return item && isThere && (side ?? faction) === faction ? item.id : [];
    }),
  ];
}
