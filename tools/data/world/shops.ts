import type { ItemRace } from "../../../shared/database/items/items";
import type { Faction } from "../../../shared/database/words/factions";
import { type Grade, SHOWN_GRADES } from "../../../shared/database/words/grades";
import type { PurchaseLimit } from "../../../shared/database/world/purchases";
import type { ShopKind } from "../../../shared/database/world/shops";
import { type Amount, type Row, readRows } from "../tables";
import { assetPath, warePicture } from "./assets";
import { familyNamed } from "./families";
import { lineNamed, piecesIn } from "./gear";
import { gradeShown } from "./grades";
import type { Item } from "./item";
import { copiesNamed, itemNamed, pieceOf } from "./items";
import { lookUp } from "./look-up";
import { type Skin, skinsOfLook, type Wings, wingsNamed } from "./looks";
import { petFact, soulOf } from "./pets";
import { limitIn } from "./purchases";
import { rewardOf } from "./rewards";
import { firstPetOf, soulName } from "./souls";
import { type Zone, zoneNamed } from "./zones";

const FILE = new URL("./shops.md", import.meta.url);

export interface Shop {
  readonly name: string;
  readonly kind: ShopKind;
  readonly currencies: readonly string[];
  /** What they call themselves. */
  readonly merchants: readonly string[];
  /** Their names. */
  readonly servedBy: readonly string[];
  readonly zones: readonly Zone[];
  /** The last day of everything that it sells. */
  readonly until: string | null;
}

export const SHOPS: readonly Shop[] = readRows(FILE, "Shops", row => ({
  name: row.text("Shop"),
  kind: row.oneOf("Kind", ["npc", "exchange"]),
  currencies: row.list("Currencies"),
  merchants: row.list("Merchants"),
  servedBy: row.list("Served by"),
  zones: row.list("Regions").map(zoneNamed),
  until: row.optional("Until"),
}));
const shopNamed = lookUp("shop", SHOPS, shop => shop.name);

/** One thing that a shop sells, by the name that it stands under there. */
export interface Offer {
  readonly shop: Shop;
  readonly category: string | null;
  readonly name: string;
  readonly count: number;
  readonly grade: Grade;
  readonly cost: readonly Amount[];
  readonly limit: PurchaseLimit | null;
  readonly faction: Faction | null;
  /** Where its own card can be asked for. */
  readonly id: number | null;
  /** Path of its picture on the publisher's asset host. */
  readonly icon: string | null;
  /** At most one of these is there. */
  readonly item?: Item;
  readonly skin?: Skin;
  readonly wings?: Wings;
}

/** In the order of the tables. */
export const OFFERS: readonly Offer[] = [
  ...readRows(FILE, "For Kina", plainOffer),
  ...readRows(FILE, "For other currencies", plainOffer),
  ...readRows(FILE, "Whole sets", wholeSet).flat(),
  ...readRows(FILE, "Wings", row => {
    const wings = wingsNamed(row.text("Name"));
    const { name, grade, icon } = wings;
    return { ...offerIn(row), category: "Wings", name, grade, icon, wings };
  }),
  ...readRows(FILE, "Pet souls", row =>
    row.list("Families").map(family => {
      const pet = firstPetOf(familyNamed(family));
      const shown = { name: soulName(pet), id: soulOf(pet), icon: petFact(pet).icon };
      return { ...offerIn(row), ...shown, category: "Pets", grade: gradeShown(row.text("Grade")) };
    }),
  ).flat(),
];

/** What the game's own shops hold, by name. */
export const SOLD_IN_GAME: ReadonlySet<string> = new Set(
  readRows(FILE, "Products", row => row.amounts("Holds").map(({ name }) => name)).flat(),
);

function offerIn(row: Row): Omit<Offer, "name" | "grade"> {
  return {
    shop: shopNamed(row.text("Shop")),
    category: row.has("Category") ? row.optional("Category") : null,
    count: 1,
    cost: row.amounts("Cost", " + "),
    limit: row.ifAny("Limit", limitIn),
    faction: row.has("For")
      ? row.ifAny("For", () => row.oneOf("For", ["Elyos", "Asmodian"]))
      : null,
    id: null,
    icon: null,
  };
}

function plainOffer(row: Row): Offer {
  const name = row.text("Name");
  const grade = gradeShown(row.text("Grade"));
  const told = { ...offerIn(row), name, grade, count: row.number("Count") };
  const copies = copiesNamed(name);
  if (copies.length > 0) {
    const item = copies.find(copy => copy.grade === grade);
    if (!item) throw new Error(`There is no ${SHOWN_GRADES[grade]} ${name}`);
    return { ...told, ...leadingTo(item) };
  }
  const reward = rewardOf({ name: name.replace(/ \(Bound\)$/, ""), count: 1 }).id;
  if (reward) return { ...told, icon: assetPath(`Icon_Item_${reward}.png`) };
  const icon = row.ifAny("Picture", like =>
    like === "its own" ? warePicture(name) : itemNamed(like).icon,
  );
  return { ...told, icon };
}

/** An offer for each piece of a look or of a line of gear. */
function wholeSet(row: Row): Offer[] {
  const told = offerIn(row);
  const what = row.text("What");
  if (row.oneOf("Of", ["look", "line"]) === "look") {
    // Nobody sells costume sets.
    const skins = skinsOfLook(what).filter(({ slot }) => slot.kind !== "costume");
    return skins.map(skin => {
      const { id, name, grade, icon } = skin;
      return { ...told, id, name, grade, icon, skin };
    });
  }
  const race: ItemRace = told.faction === "Asmodian" ? "Asmodians" : (told.faction ?? "All");
  return piecesIn(row.list("Pieces")).map(piece => {
    const item = pieceOf(lineNamed(what), piece, race);
    return { ...told, name: item.name, grade: item.grade, ...leadingTo(item) };
  });
}

function leadingTo(item: Item) {
  return { id: item.id, icon: item.icon, item };
}
