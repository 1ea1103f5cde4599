import { grouped } from "../../../shared/grouped";
import { readRows } from "../tables";
import { numberFrom } from "./ids";
import type { Npc } from "./npcs";
import { namesakeOf, PETS, type Pet, petNamed } from "./pets";
import { petOfStranger } from "./strangers";

const FILE = new URL("./pets.md", import.meta.url);

/** How many monsters of each place give a pet. */
const GIVERS = new Map(
  readRows(FILE, "Givers", row => [row.text("Place"), row.number("Monsters")] as const),
);
const BOSSES = new Map(
  readRows(FILE, "Bosses that give a pet", row => [row.text("Boss"), petNamed(row.text("Pet"))]),
);

/** The pets of whichever monsters give one, by the monsters' ids. */
export function petGivers(npcs: readonly Npc[]): ReadonlyMap<number, Pet> {
  const creatures = npcs.filter(
    npc => !npc.boss && npc.family?.genus && petOfStranger(npc) === undefined,
  );
  const givers = new Map<Npc, Pet["from"]>();
  const names = new Set<string>();
  // A name stands for one pet and for one place: of its many templates, one gives the pet.
  const add = (from: Pet["from"], home: string, there: readonly Npc[]) => {
    const free = there.filter(npc => !names.has(npc.name) && mayGive(npc, from));
    const firsts = [...grouped(free, ({ name }) => name).values()].flatMap(kin => kin.slice(0, 1));
    for (const npc of chosen(firsts, GIVERS.get(home) ?? 0, creatures)) {
      givers.set(npc, from);
      names.add(npc.name);
    }
  };
  const [inZones, others] = [creatures.filter(isInZone), creatures.filter(npc => !isInZone(npc))];
  for (const [home, there] of grouped(inZones, homeOf)) add("zones", home, there);
  add("dungeons", "dungeons", others);

  const pets = new Map([
    ...dealt(givers),
    ...npcs.flatMap((npc): [number, Pet][] => {
      const pet = BOSSES.get(npc.name) ?? petOfStranger(npc);
      return pet ? [[npc.id, pet]] : [];
    }),
  ]);
  const given = new Set(pets.values());
  const missed = PETS.find(pet => pet.from !== "soul" && !given.has(pet));
  if (missed) throw new Error(`No monster gives the ${missed.name}`);
  return pets;
}

const isInZone = ({ place }: Npc) => place?.kind === "zone";

const homeOf = (npc: Npc) => (isInZone(npc) && npc.place ? npc.place.name : "dungeons");

/** Whoever bears a pet's name gives that pet or none. */
function mayGive(npc: Npc, from: Pet["from"]): boolean {
  const namesake = namesakeOf(npc);
  return namesake ? petsFor(npc, from).includes(namesake) : petsFor(npc, from).length > 0;
}

/**
 * So many monsters, of each family in turn: first whoever bears a pet's name, then those who live in the
 * fewest places.
 */
function chosen(npcs: readonly Npc[], count: number, everybody: readonly Npc[]): Npc[] {
  const homes = grouped(everybody, ({ family }) => family);
  const spread = (npc: Npc) => new Set(homes.get(npc.family)?.map(homeOf)).size;
  const turns = [...grouped(npcs, ({ family }) => family).values()].flatMap(family =>
    namesakesFirst(family).map((npc, i) => {
      const turn = namesakeOf(npc) ? 0 : i;
      return { npc, turn, spread: spread(npc) };
    }),
  );
  if (turns.length < count) throw new Error(`Only ${turns.length} of ${count} monsters give a pet`);
  return turns
    .sort((a, b) => a.turn - b.turn || a.spread - b.spread)
    .slice(0, count)
    .map(({ npc }) => npc);
}

/** All others of a family give whichever of its pets has the fewest givers yet. */
function dealt(givers: ReadonlyMap<Npc, Pet["from"]>): [id: number, pet: Pet][] {
  const counts = new Map<Pet, number>();
  // The zones come first: each of their pets has to be given there.
  const homes = [...grouped([...givers], ([, from]) => from)];
  const turns = homes.flatMap(([from, there]) =>
    namesakesFirst(there.map(([npc]) => npc)).map(npc => ({ npc, from })),
  );
  return turns.map(({ npc, from }) => {
    const pets = petsFor(npc, from);
    const fewest = Math.min(...pets.map(pet => counts.get(pet) ?? 0));
    const pet = namesakeOf(npc) ?? pets.find(pet => (counts.get(pet) ?? 0) === fewest);
    if (!pet) throw new Error(`No pet is left for the ${npc.name}`);
    counts.set(pet, (counts.get(pet) ?? 0) + 1);
    return [npc.id, pet];
  });
}

/** In dungeons a family gives the pets that nobody outside has, and its common ones. */
function petsFor({ family }: Npc, from: Pet["from"]): Pet[] {
  return PETS.filter(
    pet =>
      pet.family === family && (pet.from === from || (from === "dungeons" && pet.from === "zones")),
  );
}

function namesakesFirst(npcs: readonly Npc[]): Npc[] {
  const luck = (npc: Npc) =>
    (namesakeOf(npc) ? 0 : 1e9) + numberFrom("pets of monsters", [npc.id], 0, 1e9 - 1);
  const lucks = new Map(npcs.map(npc => [npc, luck(npc)]));
  return npcs.toSorted((a, b) => (lucks.get(a) ?? 0) - (lucks.get(b) ?? 0));
}
