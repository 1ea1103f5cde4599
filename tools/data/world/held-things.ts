import type { StoreItem } from "../../../shared/database/world/store";
import type { Amount } from "../tables";
import { STORE_PICTURES } from "./assets";
import { SKINS, type Skin, WINGS } from "./looks";
import { PETS, petFact, soulOf } from "./pets";
import { rewardOf } from "./rewards";
import { soulName } from "./souls";
import { titlesNamed } from "./titles";

/** What a purchase in the game's own shops brings; of a weapon's look, the skin for that class. */
export function heldThing({ name, count }: Amount, wielder: string | null): StoreItem {
  const reward = rewardOf({ name, count });
  if (reward.id) return reward;
  const title = /^Title: (.+)$/.exec(name)?.[1];
  if (title) return { name, count, titles: titlesNamed(title).map(({ id }) => id) };
  const skin = skinFor(name, wielder);
  if (skin) return { name: wielder ? skin.name : name, count, id: skin.id, icon: skin.icon };
  const wings = WINGS.find(wings => wings.name === name);
  if (wings) return { name, count, id: wings.id, icon: wings.icon };
  const pet = PETS.find(pet => soulName(pet) === name);
  if (pet) return { name, count, id: soulOf(pet), icon: petFact(pet).icon, pet: pet.id };
  const pic = STORE_PICTURES[name];
  return { name, count, ...(pic && { pic }) };
}

/** A look's whole costume comes before its pieces. */
function skinFor(look: string, wielder: string | null): Skin | undefined {
  const skins = SKINS.filter(skin => skin.look === look && skin.slot.wielder === wielder);
  return skins.find(({ slot }) => slot.kind === "costume") ?? skins[0];
}
