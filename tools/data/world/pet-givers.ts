import { grouped } from "../../../shared/database/list/grouped";
import { readRows } from "../tables";
import { numberFrom } from "./ids";
import type { Npc } from "./npcs";
import { PETS, type Pet, petNamed } from "./pets";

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
  const creatures = npcs.filter(({ boss, family }) => !boss && family?.genus);
  // Of the templates that a monster has in one place, one will do.
  const kins = grouped(creatures, ({ name, place, part }) => `${place?.name} ${part} ${name}`);
  const firsts = [...kins.values()].flatMap(kin => kin.slice(0, 1));
  const givers = [...grouped(firsts, homeOf)].flatMap(([home, there]) =>
    chosen(there, GIVERS.get(home), firsts),
  );
  const inZones = givers.filter(isInZone);
  const inDungeons = givers.filter(npc => !isInZone(npc));
  const others = creatures.filter(npc => isInZone(npc) && !givers.includes(npc));
  const elsewhere = others.filter(npc => petsOf(npc, "elsewhere").length > 0);
  const pets = new Map([
    ...dealt(inZones, "zones"),
    ...dealt(inDungeons, "dungeons"),
    ...dealt(chosen(elsewhere, GIVERS.get("elsewhere"), elsewhere), "elsewhere"),
    ...npcs.flatMap(({ id, name }): [number, Pet][] => {
      const pet = BOSSES.get(name);
      return pet ? [[id, pet]] : [];
    }),
  ]);
  const given = new Set(pets.values());
  const missed = PETS.find(pet => pet.from !== "soul" && !given.has(pet));
  if (missed) throw new Error(`No monster gives the ${missed.name}`);
  return pets;
}

const isInZone = ({ place }: Npc) => place?.kind === "zone";

const homeOf = (npc: Npc) => (isInZone(npc) && npc.place ? npc.place.name : "dungeons");

/** So many monsters, of each family in turn; first those who live in the fewest places. */
function chosen(npcs: readonly Npc[], count = 0, everybody: readonly Npc[]): Npc[] {
  const homes = grouped(everybody, ({ family }) => family);
  const spread = (npc: Npc) => new Set(homes.get(npc.family)?.map(homeOf)).size;
  const turns = [...grouped(npcs, ({ family }) => family).values()].flatMap(family =>
    byLuck(family).map((npc, turn) => ({ npc, turn, spread: spread(npc) })),
  );
  if (turns.length < count) throw new Error(`Only ${turns.length} of ${count} monsters give a pet`);
  return turns
    .sort((a, b) => a.turn - b.turn || a.spread - b.spread)
    .slice(0, count)
    .map(({ npc }) => npc);
}

/** A family's monsters take turns among its pets of one kind, or among the common ones. */
function dealt(npcs: readonly Npc[], from: Pet["from"]): [id: number, pet: Pet][] {
  return [...grouped(npcs, ({ family }) => family).values()].flatMap(family =>
    byLuck(family).flatMap((npc, turn): [number, Pet][] => {
      const own = petsOf(npc, from);
      const pets = own.length > 0 ? own : petsOf(npc, "zones");
      const pet = pets[turn % pets.length];
      return pet ? [[npc.id, pet]] : [];
    }),
  );
}

function petsOf({ family }: Npc, from: Pet["from"]): Pet[] {
  return PETS.filter(pet => pet.family === family && pet.from === from);
}

function byLuck(npcs: readonly Npc[]): Npc[] {
  const luck = ({ id }: Npc) => numberFrom("pets of monsters", [id], 0, 1e9);
  return npcs.toSorted((a, b) => luck(a) - luck(b));
}
