import type { PetGenusKey } from "../../shared/catalog/pet-genera";
import { drawComposed } from "./composed-pictures";
import type { Hsl } from "./composing";
import { monsterSvg } from "./monsters/drawing";
import { lookOfFamily } from "./monsters/look";
import { PETS, petFact, petPicture } from "./world/pets";

/** Tiles show them at up to 84 px, on screens that scale by up to twice that. */
const WIDTH = 192;

const GROUNDS: Readonly<Record<PetGenusKey, Hsl>> = {
  Intellect: [210, 44, 30],
  Feral: [16, 44, 30],
  Nature: [128, 34, 26],
  Trans: [272, 34, 32],
  Special: [42, 50, 30],
};

/** The pets' faces, for the database and for the map, which takes them from the publisher's host. */
export async function make(folder: string): Promise<void> {
  await drawComposed(
    folder,
    PETS.flatMap(pet => {
      const { family, genus, key } = pet;
      const look = lookOfFamily(family, Number(/\d+$/.exec(key)) - 1);
      const svg = monsterSvg({ ...look, ground: GROUNDS[genus] });
      return [`asset-pictures${petFact(pet).icon}`, `db-pictures/${petPicture(pet)}`].map(file => ({
        file,
        svg,
        width: WIDTH,
      }));
    }),
  );
}
