import type { Family } from "./families";
import { PETS, type Pet } from "./pets";

/** The family's first pet, which its plain soul gives. */
export function firstPetOf(family: Family): Pet {
  const pet = PETS.find(pet => pet.family === family);
  if (!pet?.soul) throw new Error(`No soul gives a ${family.name}`);
  return pet;
}

/** What the soul item is called that gives a pet: the first one's bears the name of its family. */
export function soulName(pet: Pet): string {
  const isFirst = pet === PETS.find(({ family }) => family === pet.family);
  return isFirst ? `Soul of ${withArticle(pet.family.name)}` : `Soul of the ${pet.name}`;
}

function withArticle(name: string): string {
  return `${/^[AEIO]/.test(name) ? "an" : "a"} ${name}`;
}
