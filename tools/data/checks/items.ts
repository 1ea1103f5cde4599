import type { DropBosses, DropsChunk } from "../../../shared/database/drops/drops";
import type { ArcanaSetFile } from "../../../shared/database/items/arcana-sets";
import type { ItemRecord } from "../../../shared/database/items/items";
import type { RecipeRecord } from "../../../shared/database/recipes/recipes";
import { type Checks, counted, having, MARKERS, section, shipped } from "./shipped";

const items = shipped<readonly ItemRecord[]>("database/items.json");
const recipes = shipped<readonly RecipeRecord[]>("database/recipes.json");
const drops = shipped<DropsChunk>("database/drops.json");
const dropBosses = shipped<DropBosses>("database/drops-bosses.json");
const { sets } = shipped<ArcanaSetFile>("database/arcana-sets.json");
const wings = section("wings").rows;
const skins = section("skins").rows;
const shops = section("shops");

const itemIds = items.map(({ id }) => id);
const names = new Map(items.map(({ id, name }) => [id, name]));
/** "Black Dragon" of "Black Dragon Claw". */
const creatureOf = (spoil: string) => spoil.replace(/ \S+$/, "");
const npcIds = section("npcs").rows.map(({ id }) => id);

/** The map's search holds an entry for each item of these. */
const searched = new Set([
  ...dropBosses.ids,
  ...MARKERS.flatMap(({ kind, facts }) => (kind === "elite" && "npc" in facts ? facts.npc : [])),
]);
const itemsOfNpc = counted(
  Object.values(drops.items).flatMap(pairs => [
    ...new Set(pairs.filter((_, i) => i % 2 === 0).map(row => drops.monsters[row ?? -1]?.[0])),
  ]),
);

const looksSold = shops.rows.flatMap(({ skin, wing }) => skin ?? wing ?? []);
const looksForSale = [...skins, ...wings]
  .filter(({ sources }) => sources.includes("Trade Shop"))
  .map(({ id }) => id);

export const ITEMS: Checks = {
  tallies: [
    {
      of: "recipes",
      counted: {
        rows: recipes.length,
        products: new Set(recipes.map(({ product }) => product)).size,
        materials: new Set(
          recipes.flatMap(({ materials }) => materials.map(({ itemId }) => itemId)),
        ).size,
        ...having(recipes, "proc"),
        ...counted(recipes.flatMap(({ profession, faction, tier }) => [profession, faction, tier])),
      },
      stated: {
        ...{ rows: 528, products: 450, materials: 247, proc: 296, Elyos: 264, Asmodian: 264 },
        ...{
          Armorsmithing: 144,
          Handicrafting: 126,
          Alchemy: 108,
          Blacksmithing: 104,
          Cooking: 46,
        },
        ...{ Novice: 232, Professional: 106 },
      },
    },
    {
      of: "things that nobody can get, and crafts that bring by luck what they make anyway",
      counted: {
        items: items.filter(({ sources }) => sources.length === 0).length,
        crafts: recipes.filter(({ product, proc }) => proc?.itemId === product).length,
      },
      stated: { items: 0, crafts: 0 },
    },
    {
      of: "bosses among the drops",
      counted: {
        ids: dropBosses.ids.length,
        withOver40Items: [...searched].filter(id => (itemsOfNpc[String(id)] ?? 0) > 40).length,
      },
      stated: { ids: 104, withOver40Items: 0 },
    },
    {
      of: "wings",
      counted: {
        rows: wings.length,
        ids: wings.flatMap(({ ids }) => ids).length,
        ownPictures: wings.flatMap(({ copies }) => copies.filter(({ icon }) => icon)).length,
      },
      stated: { rows: 26, ids: 52, ownPictures: 4 },
    },
    {
      of: "skins",
      counted: {
        rows: skins.length,
        ids: skins.flatMap(({ ids }) => ids).length,
        looks: new Set(skins.map(({ look }) => look)).size,
        slots: new Set(skins.map(({ slot }) => slot)).size,
        ...counted(skins.map(({ kind }) => kind)),
      },
      stated: {
        ...{ rows: 1439, ids: 1481, looks: 260, slots: 18 },
        ...{ costume: 109, armor: 765, weapon: 448, accessory: 117 },
      },
    },
    {
      of: "shop lines",
      counted: {
        rows: shops.rows.length,
        shops: shops.extra?.shops.length ?? 0,
        ...counted(shops.rows.map(({ kind }) => kind)),
        ...having(shops.rows, "limit", "until", "id", "item", "skin", "wing", "icon"),
        twoCurrencies: shops.rows.filter(({ cost }) => cost.length === 2).length,
      },
      stated: {
        ...{ rows: 262, shops: 16, npc: 75, exchange: 187, limit: 198, until: 62 },
        ...{ id: 144, item: 46, skin: 71, wing: 7, icon: 185, twoCurrencies: 9 },
      },
    },
  ],
  references: [
    {
      from: "products and materials of recipes",
      names: recipes.flatMap(({ product, materials, proc }) => [
        product,
        ...materials.map(({ itemId }) => itemId),
        ...(proc ? [proc.itemId] : []),
      ]),
      known: itemIds,
    },
    {
      from: "the creatures that no craftsman has a use for",
      names: items
        .filter(({ category }) => category === "Spoils")
        .map(({ name }) => creatureOf(name)),
      known: recipes.flatMap(({ materials }) =>
        materials.map(({ itemId }) => creatureOf(names.get(itemId) ?? "")),
      ),
    },
    { from: "dropped items", names: Object.keys(drops.items).map(Number), known: itemIds },
    {
      from: "monsters that drop something",
      names: drops.monsters.flatMap(([npcId]) => npcId ?? []),
      known: npcIds,
    },
    { from: "bosses among the drops", names: dropBosses.ids, known: npcIds },
    {
      from: "the sets of items",
      names: items.flatMap(({ set }) => set ?? []),
      known: sets.map(({ id }) => id),
    },
    {
      from: "the pieces of sets",
      names: sets.flatMap(({ pieces }) =>
        pieces.flatMap(({ id, grades }) => [id, ...grades.map(({ id }) => id)]),
      ),
      known: itemIds,
    },
    {
      from: "the items of shops",
      names: shops.rows.flatMap(({ item, name }) => (item ? `${item} ${name}` : [])),
      known: items.flatMap(({ id, name }) => [`${id} ${name}`, `${id} ${name} (Bound)`]),
    },
    {
      from: "the looks of shops",
      names: looksSold,
      known: looksForSale,
    },
    { from: "the looks that one can buy", names: looksForSale, known: looksSold },
    {
      from: "the merchants of shops",
      names: shops.extra?.shops.flatMap(({ npcs }) => npcs) ?? [],
      known: npcIds,
    },
  ],
};
