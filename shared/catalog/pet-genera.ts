/** The genera of pets as the game's files and the map name it, with the database's word. */
export const PET_GENERA = {
  Intellect: "Cogni",
  Feral: "Fera",
  Nature: "Natura",
  Trans: "Varian",
  Special: "Special",
} as const;
export type PetGenusKey = keyof typeof PET_GENERA;
export type PetGenusWord = (typeof PET_GENERA)[PetGenusKey];
