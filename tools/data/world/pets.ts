import { PET_GENERA, type PetGenusKey } from "../../../shared/catalog/pet-genera";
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

/** A pet as the markers of the map tell it. */
export function petFact({ name, key, genus }: Pet): PetFact {
  return { name, key, category: genus, icon: assetPath(`UT_Vehicle_Portrait_${key}.png`) };
}

/** A pet's face among the database's own pictures. */
export function petPicture({ key }: Pet): string {
  return `pets/ut_vehicle_portrait_${key.toLowerCase()}.webp`;
}
