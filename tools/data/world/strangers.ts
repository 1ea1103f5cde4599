import { readRows } from "../tables";
import type { Template } from "./namesakes";
import { namesakeOf, type Pet, petNamed } from "./pets";

/** The pets of lands that Global lacks, and who gives them. */
const OTHER_LANDS = readRows(
  new URL("./pets.md", import.meta.url),
  "Monsters of other lands",
  row => {
    const pet = petNamed(row.text("Pet"));
    return { pet, names: row.list("Words").map(word => `${word} ${pet.family.name}`) };
  },
);

const PETS_BY_GIVER = new Map(
  OTHER_LANDS.flatMap(({ pet, names }) => names.map(name => [name, pet] as const)),
);

/** The pet that a monster of another land gives; undefined for everybody else. */
export function petOfStranger({ name }: Pick<Template, "name">): Pet | undefined {
  return PETS_BY_GIVER.get(name);
}

/**
 * The game's table keeps the monsters of other lands among those of the zones. They take the place of
 * templates that can be spared: of further ones of a monster, then of whoever shares no pet's name.
 */
export function withStrangers<Npc extends Template>(npcs: readonly Npc[]): Npc[] {
  const names = new Map<number, string>();
  for (const { pet, names: strangers } of OTHER_LANDS) {
    const met = new Set<string>();
    const spare = npcs
      .filter(({ boss, family, place }) => !boss && family === pet.family && place?.kind === "zone")
      .map(npc => {
        const isFirst = !met.has(npc.name);
        met.add(npc.name);
        return { id: npc.id, worth: isFirst ? (namesakeOf(npc) ? 2 : 1) : 0 };
      })
      .sort((a, b) => a.worth - b.worth || b.id - a.id);
    for (const [i, name] of strangers.entries()) {
      const template = spare[i];
      if (!template) throw new Error(`No template is left for the ${name}`);
      names.set(template.id, name);
    }
  }
  return npcs.map(npc => ({ ...npc, name: names.get(npc.id) ?? npc.name }));
}
