import type { ItemRecord } from "../../../../shared/database/items/items";
import type { SkinRecord } from "../../../../shared/database/looks/looks";
import { LEVEL } from "../../../recording/players";
import { chanceOf, pick } from "../chance";
import { items, skins } from "../sample-data";
import { STRONGEST } from "./boards";
import type { Person } from "./people";

/** What can be worn where: the site's name of the slot, its number, and the index's word for the item. */
const SLOTS = [
  ["MainHand", 1, null],
  ["SubHand", 2, "Shield"],
  ["Helmet", 3, "Helm"],
  ["Shoulder", 4, "Pauldrons"],
  ["Torso", 5, "Breastplate"],
  ["Pants", 6, "Greaves"],
  ["Gloves", 7, "Gloves"],
  ["Boots", 8, "Boots"],
  ["Cape", 9, "Cloak"],
  ["Belt", 10, "Belt"],
  ["Necklace", 11, "Necklace"],
  ["Earring1", 12, "Earrings"],
  ["Earring2", 13, "Earrings"],
  ["Ring1", 14, "Ring"],
  ["Ring2", 15, "Ring"],
  ["Bracelet1", 16, "Bracelet"],
  ["Bracelet2", 17, "Bracelet"],
  ["Rune1", 18, "Rune"],
  ["Rune2", 19, "Rune"],
  ["Amulet", 20, "Amulet"],
] as const;

export interface Worn<Row = ItemRecord> {
  readonly item: Row;
  readonly slot: string;
  readonly slotPos: number;
  readonly enchant: number;
  readonly exceed: number;
}

/** So many item levels is the line that a character likes best worth to it. */
const TASTE = 14;

/**
 * The character's equipment: the better the stronger it is, and from a few lines only, as players
 * gather them.
 */
export function gearOf(person: Person): Worn[] {
  const { id, playable, level, server, combatPower, hardCase } = person;
  if (hardCase === "newcomer") return [];
  const chance = chanceOf(`gear ${id}`);
  const wearable = items().filter(
    ({ classes, race, equipLevel, slot }) =>
      (slot === "weapon" || slot === "armor" || slot === "accessory") &&
      equipLevel <= level &&
      (classes.length === 0 || classes.includes(playable.name)) &&
      (race === "All" || race === "" || race.toLowerCase().startsWith(server.race)),
  );
  // What a character of this level could have by now.
  const effort = Math.min(1, combatPower / (STRONGEST * (level / LEVEL) ** 2));
  return SLOTS.flatMap(([slot, slotPos, word]) => {
    const choices = wearable.filter(({ slotWord }) => slotWord === (word ?? playable.weapon));
    if (choices.length === 0) return [];
    if (hardCase === "everything") {
      const item = choices.reduce((longest, it) =>
        it.name.length > longest.name.length ? it : longest,
      );
      return [{ item, slot, slotPos, enchant: item.maxEnchant, exceed: item.maxExceed }];
    }
    const best = Math.max(...choices.map(({ itemLevel }) => itemLevel));
    const wanted = best * (0.55 + 0.45 * effort);
    const distances = choices.map(
      item => Math.abs(item.itemLevel - wanted) + TASTE * chanceOf(`taste ${id} ${lineOf(item)}`)(),
    );
    const item = choices[distances.indexOf(Math.min(...distances))] as ItemRecord;
    const care = Math.min(1, (combatPower / 400_000) * (0.6 + 0.4 * chance()));
    const enchant = Math.round(item.maxEnchant * care);
    const exceed = enchant === item.maxEnchant ? Math.floor(chance() * (item.maxExceed + 1)) : 0;
    return [{ item, slot, slotPos, enchant, exceed }];
  });
}

/** "Vohl Icebreaker" of a Vohl Icebreaker Greatsword. */
function lineOf({ name, slotWord }: ItemRecord): string {
  return name.endsWith(slotWord) ? name.slice(0, -slotWord.length) : name;
}

/** What the character shows in place of its equipment. */
export function skinsOf({ id, level, hardCase }: Person): Worn<SkinRecord>[] {
  const chance = chanceOf(`skins ${id}`);
  return SLOTS.flatMap(([slot, slotPos, word]) => {
    const choices = skins().filter(skin => skin.slot === word);
    const isShown = hardCase === "everything" || (level > 20 && chance() < 0.3);
    if (!isShown || choices.length === 0) return [];
    return [{ item: pick(choices, chance), slot, slotPos, enchant: 0, exceed: 0 }];
  });
}
