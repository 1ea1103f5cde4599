import { SOURCE_KINDS, type SourceKind } from "../../../shared/database/items/items";
import { grouped } from "../../../shared/grouped";
import { isExpedition } from "./droppers";
import { DROPS } from "./drops";
import type { Item } from "./item";
import type { Monster } from "./monster";
import { originIn, SOURCES } from "./origins";
import { RECIPES } from "./recipes";
import { OFFERS, type Offer } from "./shops";

const DROPPED = grouped(DROPS, ({ item }) => item.id);
const CRAFTED = new Set(
  RECIPES.flatMap(({ product, proc }) => (proc ? [product, proc.itemId] : [product])),
);

const SHOP_SOURCES: ReadonlySet<string> = new Set(OFFERS.map(sourceOfShop));

/** Where an item comes from, in the order of the table of sources. Its drops say the same. */
export function sourcesOf(item: Item): string[] {
  return item.row.check(() => {
    if (item.gear?.copy.has("bound")) return ["Reward Chest"];
    const told = item.from.flatMap(word => originIn(word).source ?? []);
    const sold = OFFERS.flatMap(offer => sourceIn(offer, item) ?? []);
    const sources = new Set([
      // A line's row tells of all its pieces. What the shops sell of it is known for each.
      ...told.filter(source => !SHOP_SOURCES.has(source)),
      ...sold,
      ...(DROPPED.get(item.id) ?? []).map(({ monster }) => sourceOfDrop(monster)),
      ...(CRAFTED.has(item.id) ? ["Crafting"] : []),
    ]);
    if (told.includes("Crafting") && !CRAFTED.has(item.id)) throw new Error("No recipe makes it");
    const missing = told.find(source => SHOP_SOURCES.has(source));
    if (missing && sold.length === 0) throw new Error(`No ${missing} sells the ${item.name}`);
    const unknown = [...sources].find(source => !SOURCES.has(source));
    if (unknown) throw new Error(`"${unknown}" is not among the sources`);
    return [...SOURCES.keys()].filter(source => sources.has(source));
  });
}

function sourceOfDrop({ place, instance }: Monster): string {
  if (instance?.category === "sanctuary") return "Sanctuary";
  return place && isExpedition(place) ? "Expedition" : "Looted from monsters";
}

/** A shop that wants no Kina is a Trade Shop. */
function sourceOfShop({ shop }: Offer): string {
  return shop.kind === "exchange" ? "Trade Shop" : shop.name;
}

/** The source that an offer is for an item, if it is one. */
function sourceIn(offer: Offer, { id, gear }: Item): string | null {
  if (offer.item?.id === id) return sourceOfShop(offer);
  const isLinesChest =
    offer.name.endsWith(" Chest") && offer.name.startsWith(`${gear?.line?.names[0]} `);
  return isLinesChest ? "Reward Chest" : null;
}

/** The kinds of some sources, each once and in their fixed order. */
export function kindsOf(sources: readonly string[]): SourceKind[] {
  return SOURCE_KINDS.filter(kind => sources.some(source => SOURCES.get(source) === kind));
}
