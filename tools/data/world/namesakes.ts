import { grouped } from "../../../shared/grouped";
import type { Family } from "./families";
import { numberFrom } from "./ids";
import { namesakeOf, type Pet } from "./pets";
import type { Place } from "./places";

/** What has to be known of an NPC template before it has its last name. */
export interface Template {
  readonly id: number;
  readonly name: string;
  readonly boss: boolean;
  readonly place: Place | null;
  readonly part: number;
  readonly family: Family | null;
}

/**
 * Whoever bears a pet's name gives that pet, and a pet has one such giver: all other templates of that
 * name are called like somebody else of the family.
 */
export function withOneNamesakeEach<Npc extends Template>(npcs: readonly Npc[]): Npc[] {
  const namesakes = new Map<Npc, Pet>();
  for (const npc of npcs) {
    const pet = npc.boss ? undefined : namesakeOf(npc);
    if (pet) namesakes.set(npc, pet);
  }
  const bearers = new Set(
    [...grouped([...namesakes], ([, pet]) => pet)].flatMap(([pet, rows]) => {
      const suited = rows.map(([npc]) => npc).filter(npc => mayBear(npc, pet));
      return suited.toSorted((a, b) => rankOf(a) - rankOf(b)).slice(0, 1);
    }),
  );
  const others = new Map<Family, readonly string[]>();
  const nameOf = ({ name, place, part }: Template, family: Family) => {
    const names =
      others.get(family) ?? family.monsterNames.filter(name => !namesakeOf({ name, family }));
    others.set(family, names);
    // The same for all templates that it has there.
    const key = [place?.name ?? "", part, name];
    return names[numberFrom("names instead of pets'", key, 0, names.length - 1)] ?? name;
  };
  return npcs.map(npc =>
    namesakes.has(npc) && !bearers.has(npc) && npc.family
      ? { ...npc, name: nameOf(npc, npc.family) }
      : npc,
  );
}

function mayBear({ place }: Template, { from }: Pet): boolean {
  return from === "zones" || (from === "dungeons" && place?.kind !== "zone");
}

/** Best somebody in the open, and worst whoever stands in a dungeon once for each difficulty. */
function rankOf({ place }: Template): number {
  return place?.kind === "zone" ? 0 : (place?.copies ?? 1);
}
