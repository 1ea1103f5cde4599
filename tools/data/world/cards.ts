import type { ArcanaSet } from "../../../shared/database/items/arcana-sets";
import type { ItemRace, ItemRecord, StatLine } from "../../../shared/database/items/items";
import { placeholderItem } from "../../../shared/database/items/placeholder-item";
import { type Grade, SHOWN_GRADES } from "../../../shared/database/words/grades";
import { readRows } from "../tables";
import { ARCANA_SETS } from "./arcana";
import { assetPath } from "./assets";
import { gradeShown } from "./grades";
import { itemRecord } from "./item-records";
import { ITEMS } from "./items";
import { SKINS, type Skin, WINGS, type Wings } from "./looks";
import { PETS, type Pet, petFact, soulOf } from "./pets";
import { rewardOf } from "./rewards";
import { OFFERS, SOLD_IN_GAME } from "./shops";
import { soulName } from "./souls";
import { imprintsOf } from "./stats";

/** What the game's site tells of an item on its official card. */
export interface ItemCard {
  /** For what the index holds, word by word what stands there. */
  readonly item: ItemRecord;
  /** What a soul imprint may give it. */
  readonly imprints: readonly StatLine[];
  readonly about: string | null;
  readonly set: ArcanaSet | null;
}

/** Cards are made when they are asked for: who needs one seldom needs them all. */
const MAKERS: ReadonlyMap<number, () => ItemCard> = new Map([
  ...ITEMS.map(item => {
    const { id, gear, itemLevel, about, set } = item;
    const card = () => ({
      item: itemRecord(item),
      imprints: gear ? imprintsOf(gear, itemLevel) : [],
      about,
      set: ARCANA_SETS.find(({ id }) => id === set) ?? null,
    });
    return [id, card] as const;
  }),
  ...SKINS.flatMap(skin => [
    plain(skin.id, () => skinCard(skin, true)),
    ...(skin.boundId ? [plain(skin.boundId, () => skinCard(skin, false))] : []),
  ]),
  ...WINGS.flatMap(wings => [
    plain(wings.id, () => wingsCard(wings, "Elyos")),
    plain(wings.asmodianId, () => wingsCard(wings, "Asmodians")),
  ]),
  ...PETS.filter(({ soul }) => soul).map(pet => plain(soulOf(pet), () => soulCard(pet))),
  ...rewardCards(),
  ...decorationCards(),
]);

export const CARD_IDS: readonly number[] = [...MAKERS.keys()];

/** Null for an id that nothing has. */
export function cardWithId(id: number): ItemCard | null {
  return MAKERS.get(id)?.() ?? null;
}

/** What an enhancement level adds to a stat: every level more than the one before. */
export function enhancementOf({ value }: StatLine, level: number): string | null {
  if (level === 0) return null;
  const isShare = value.endsWith("%");
  const extra = Number.parseFloat(value) * (0.02 * level + 0.001 * level ** 2);
  return isShare
    ? `${Math.max(0.1, extra).toFixed(1)}%`
    : String(Math.max(level, Math.round(extra)));
}

interface Told extends Partial<ItemRecord> {
  readonly name: string;
  readonly grade: Grade;
  readonly about: string | null;
}

/** The card of what is neither worn nor in the index. */
function plain(id: number, tell: () => Told): [number, () => ItemCard] {
  const card = () => {
    const { about, ...told } = tell();
    const item: ItemRecord = {
      ...placeholderItem(id),
      gradeName: SHOWN_GRADES[told.grade],
      type: "Usable",
      equipLevel: 1,
      icon: assetPath(`Icon_Item_${id}.png`),
      ...told,
    };
    return { item, imprints: [], about, set: null };
  };
  return [id, card];
}

function skinCard({ name, grade, icon, sources, slot, look }: Skin, tradable: boolean): Told {
  const about = {
    costume: `${look}, from head to foot. Covers whatever you wear underneath.`,
    armor: `Shows ${look} in place of your ${slot.name.toLowerCase()}.`,
    weapon: `Shows ${look} in place of your ${slot.name.toLowerCase()}.`,
    accessory: null,
  }[slot.kind];
  const classes = slot.wielder ? [slot.wielder] : [];
  return {
    name,
    grade,
    icon,
    sources,
    classes,
    tradable,
    type: "Skin",
    category: slot.name,
    about,
  };
}

function wingsCard(wings: Wings, race: ItemRace): Told {
  const { name, grade, sources, trade, asmodian } = wings;
  const icon = (race === "Asmodians" && asmodian?.icon) || wings.icon;
  const told = { name, grade, icon, sources, race, tradable: trade === "tradable" };
  return { ...told, type: "Wings", category: "Wings", slot: "wings", equipLevel: 10, about: null };
}

function soulCard(pet: Pet): Told {
  const offer = OFFERS.find(({ id }) => id === soulOf(pet));
  const name = soulName(pet);
  return {
    name,
    grade: offer?.grade ?? "Rare",
    category: "Pet soul",
    icon: petFact(pet).icon,
    sources: [offer || SOLD_IN_GAME.has(name) ? "Trade Shop" : "Reward Chest"],
    about: pet.soul,
  };
}

function rewardCards(): [number, () => ItemCard][] {
  return readRows(new URL("./items.md", import.meta.url), "Currencies and other rewards", row => {
    const name = row.text("Reward");
    const { id } = rewardOf({ name, count: 1 });
    if (!id) throw new Error(`No table gives the ${name} an id`);
    const grade = gradeShown(row.text("Grade"));
    const about = `${row.text("What it is")}.`;
    return plain(id, () => ({ name, grade, type: "Currency", category: "Currency", about }));
  });
}

/** The statues of the legions' halls, as far as the site has their cards. */
function decorationCards(): [number, () => ItemCard][] {
  return readRows(new URL("./legion.md", import.meta.url), "Decorations", row => {
    const id = row.optionalNumber("Id");
    if (!id) return [];
    const slot = row.text("Slot");
    const name = `${slot}: ${row.text("Decoration")}`;
    const grade = row.oneOf("Grade", Object.keys(SHOWN_GRADES) as Grade[]);
    return [plain(id, () => ({ name, grade, type: "Decoration", category: slot, about: null }))];
  }).flat();
}
