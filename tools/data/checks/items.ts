import type { DropBosses, DropsChunk } from "../../../shared/database/drops/drops";
import type { ItemRecord } from "../../../shared/database/items/items";
import type { RecipeRecord } from "../../../shared/database/recipes/recipes";
import type { ShopInfo, ShopLine } from "../../../shared/database/world/shops";
import { shipped } from "../shipped";
import { DROPS } from "../world/drops";
import { type Checks, counted, having, MARKERS, section } from "./kit";
import { unmakeableRecipes } from "./lands";

const items = shipped<readonly ItemRecord[]>("database/items.json");
const recipes = shipped<readonly RecipeRecord[]>("database/recipes.json");
const drops = shipped<DropsChunk>("database/drops.json");
const dropBosses = shipped<DropBosses>("database/drops-bosses.json");
const wings = section("wings").rows;
const skins = section("skins").rows;
const shops = section("shops");

const names = new Map(items.map(({ id, name }) => [id, name]));
/** "Black Dragon" of "Black Dragon Claw". */
const creatureOf = (spoil: string) => spoil.replace(/ \S+$/, "");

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

/** What one piece costs in each shop. Of the game's own shops only the pass's: elsewhere more comes cheaper. */
const prices = [
  ...shops.rows.flatMap(({ name, cost, count }) =>
    cost.length === 1 ? cost.map(each => priceOf(name, each.currency, each.count / count)) : [],
  ),
  ...section("store").rows.flatMap(({ currency, price, items: [held, ...more] }) =>
    held && price && more.length === 0 && currency.startsWith("Daeva Pass Shop Coin")
      ? priceOf(held.name, currency, price / (held.count ?? 1))
      : [],
  ),
];

/** What items call their shops: one that wants no Kina is a Trade Shop. */
const sourceOfShop = ({ kind, shop }: ShopInfo | ShopLine) =>
  kind === "exchange" ? "Trade Shop" : shop;
const shopSources = new Set(shops.extra?.shops.map(sourceOfShop));
const sold = new Set(shops.rows.flatMap(line => `${sourceOfShop(line)}: ${line.item}`));

function priceOf(name: string, currency: string, each: number) {
  return { what: `${name.replace(" (Bound)", "")} for ${currency.replace(/:.*/, "")}`, each };
}

export const ITEMS: Checks = {
  slips: {
    "things that nobody can get": items.flatMap(({ name, sources }) =>
      sources.length === 0 ? name : [],
    ),
    "crafts that bring by luck what they make anyway": recipes.flatMap(({ name, product, proc }) =>
      proc?.itemId === product ? name : [],
    ),
    "recipes that can't be made of what a faction finds or buys": unmakeableRecipes(),
    "gear and arcana that fall far above their bearer's level": DROPS.flatMap(
      ({ monster, item, difficulty }) => {
        const isFar = item.level > (monster.level ?? item.level) + 3;
        const isWorn = item.gear || item.slot === "arcana";
        return isFar && isWorn && difficulty !== "Conquest" ? `${item.name}: ${monster.name}` : [];
      },
    ),
    "items that name a shop that doesn't list them": items.flatMap(({ id, name, sources }) =>
      sources.some(source => shopSources.has(source) && !sold.has(`${source}: ${id}`)) ? name : [],
    ),
    "items that don't name a shop that lists them": shops.rows.flatMap(line => {
      const item = items.find(({ id }) => id === line.item);
      return item && !item.sources.includes(sourceOfShop(line)) ? `${item.name}: ${line.shop}` : [];
    }),
    "things with two prices for one currency": prices.flatMap(({ what, each }) =>
      prices.some(other => other.what === what && other.each < each) ? what : [],
    ),
  },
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
      from: "the creatures that no craftsman has a use for",
      names: items
        .filter(({ category }) => category === "Spoils")
        .map(({ name }) => creatureOf(name)),
      known: recipes.flatMap(({ materials }) =>
        materials.map(({ itemId }) => creatureOf(names.get(itemId) ?? "")),
      ),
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
  ],
};
