import { SHOWN_GRADES } from "../../../shared/database/words/grades";
import type { ShopInfo, ShopLine } from "../../../shared/database/world/shops";
import { MONSTERS } from "../world/monsters";
import { OFFERS, type Offer, SHOPS, type Shop } from "../world/shops";
import { writeChunk } from "./write-chunk";

export function make(folder: string): void {
  const rows = SHOPS.flatMap(shop => OFFERS.filter(offer => offer.shop === shop)).map(lineOf);
  const shops = SHOPS.map(
    (shop): ShopInfo => ({
      shop: shop.name,
      kind: shop.kind,
      currencies: shop.currencies,
      items: rows.filter(row => row.shop === shop.name).length,
      merchants: shop.merchants,
      regions: shop.zones.map(({ name }) => name),
      zones: shop.zones.map(({ key }) => key),
      npcs: shop.servedBy.map(name => merchantNamed(name, shop)),
    }),
  );
  writeChunk(folder, "shops", {
    counts: {
      shops: shops.length,
      npcShops: shops.filter(({ kind }) => kind === "npc").length,
      exchangeShops: shops.filter(({ kind }) => kind === "exchange").length,
      limited: rows.filter(({ limit }) => limit).length,
      withId: rows.filter(({ id }) => id).length,
      inIndex: rows.filter(({ item }) => item).length,
      skins: rows.filter(({ skin }) => skin).length,
      wings: rows.filter(({ wing }) => wing).length,
      withIcon: rows.filter(({ icon }) => icon).length,
      twoCurrencies: rows.filter(({ cost }) => cost.length > 1).length,
    },
    extra: { shops },
    rows,
  });
}

function lineOf(offer: Offer): ShopLine {
  const { shop, name, count, grade, cost, limit, category, faction, id, icon } = offer;
  const { item, skin, wings } = offer;
  return {
    shop: shop.name,
    kind: shop.kind,
    name,
    count,
    grade,
    gradeName: SHOWN_GRADES[grade],
    cost: cost.map(({ count, name: currency }) => ({ count, currency })),
    limit,
    until: shop.until,
    category,
    faction,
    id,
    ...(item && { item: item.id }),
    // What the index holds has its picture there.
    ...(icon && !item && { icon }),
    ...(skin && { skin: skin.id }),
    ...(wings && { wing: wings.id }),
    ...(skin?.slot.wielder && { classes: [skin.slot.wielder] }),
  };
}

function merchantNamed(name: string, { zones, name: shop }: Shop): number {
  const merchant = MONSTERS.find(
    monster => monster.name === name && zones.some(({ key }) => key === monster.area?.zone),
  );
  if (!merchant) throw new Error(`No ${name} stands where the ${shop} is`);
  return merchant.id;
}
