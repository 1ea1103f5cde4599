import { PET_GENERA, type PetGenusKey } from "../../../shared/catalog/pet-genera";
import { grouped } from "../../../shared/grouped";
import type { PetFact } from "../../../shared/map/rows";
import { readRows } from "../tables";
import { assetPath } from "./assets";
import { type Family, familyNamed } from "./families";
import { lookUp } from "./look-up";
import { oneWord } from "./slugs";

const FILE = new URL("./pets.md", import.meta.url);

export interface Pet {
  readonly id: number;
  readonly name: string;
  readonly key: string;
  readonly family: Family;
  readonly genus: PetGenusKey;
  /** Which monsters of its family give it; "soul" means none. */
  readonly from: "zones" | "dungeons" | "elsewhere" | "soul";
  /** What the card of its soul item says; null where it has none. */
  readonly soul: string | null;
}

/** The id of the soul item that gives a pet. */
export const soulOf = (pet: Pet): number => 534_659_000 + pet.id;

/** Each family has this many ids, whether its pets use them or not. */
const IDS_OF_FAMILY = 4;
const FIRST_ID = 1001;

export const PETS: readonly Pet[] = readRows(FILE, "Pets", row => {
  const id = row.number("Id");
  const family = familyNamed(row.text("Family"));
  const place = ((id - FIRST_ID) % IDS_OF_FAMILY) + 1;
  const genus = (Object.keys(PET_GENERA) as PetGenusKey[]).find(key => key === family.genus);
  if (!genus) throw new Error(`The ${family.name} has no genus of pets`);
  return {
    id,
    name: row.text("Pet"),
    key: `${oneWord(family.name)}_${String(place).padStart(2, "0")}`,
    family,
    genus,
    from: row.ifAny("From", () => row.oneOf("From", ["dungeons", "elsewhere", "soul"])) ?? "zones",
    soul: row.optional("Soul"),
  };
});

export const petNamed = lookUp("pet", PETS, pet => pet.name);

interface Named {
  readonly name: string;
  readonly family: Family | null;
}

/** The pets of each family, with what a monster's name begins with that shares theirs. */
const BY_FAMILY = grouped(
  PETS.map(pet => ({ pet, word: wordBeside(pet.family, pet.name) })),
  ({ pet }) => pet.family,
);

/** The pet that shares a monster's name, or what its name says besides the family's. */
export function namesakeOf({ name, family }: Named): Pet | undefined {
  const pets = family ? BY_FAMILY.get(family) : undefined;
  if (!family || !pets) return undefined;
  const own = wordBeside(family, name);
  return pets.find(({ pet, word }) => pet.name === name || word === own)?.pet;
}

/** "Patched" of "Patched Scrap Colossus", and "Whelp" of "Black Dragon Whelp". */
function wordBeside(family: Family, name: string): string | undefined {
  const familyWords = family.name.split(" ");
  return name.split(" ").find(word => !familyWords.includes(word));
}

/** A pet as the markers of the map tell it. */
export function petFact({ name, key, genus }: Pet): PetFact {
  return { name, key, category: genus, icon: assetPath(`UT_Vehicle_Portrait_${key}.png`) };
}

/** A pet's face among the database's own pictures. */
export function petPicture({ key }: Pet): string {
  return `pets/ut_vehicle_portrait_${key.toLowerCase()}.webp`;
}
