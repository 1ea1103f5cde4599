import { grouped } from "../../../shared/grouped";
import { GATES } from "./gates";
import { numberFrom } from "./ids";
import type { Template } from "./namesakes";
import { namesakeOf } from "./pets";
import type { Place } from "./places";

const GATED = new Set<Place | null>(GATES.map(({ instance }) => instance.place));

/**
 * Templates of one name are told apart by their levels. Behind a gate all have the gate's level, so there
 * further templates are called like somebody else of their family.
 */
export function withNamesApart<Npc extends Template>(npcs: readonly Npc[]): Npc[] {
  const names = new Map<number, string>();
  const gated = npcs.flatMap(({ id, name, boss, place, family }) => {
    if (boss || !place || !family || !GATED.has(place)) return [];
    // Each difficulty repeats the ids of its place.
    const step = place.copyStep || Number.POSITIVE_INFINITY;
    const number = id - place.firstId;
    const mode = `${place.name} ${Math.floor(number / step)}`;
    return { id, name, family, mode, key: [place.name, number % step] };
  });
  for (const together of grouped(gated, ({ mode }) => mode).values()) {
    const taken = new Set(together.map(({ name }) => name));
    const met = new Set<string>();
    for (const { id, name, family, key } of together) {
      if (!met.has(name)) {
        met.add(name);
        continue;
      }
      const free = family.monsterNames.filter(
        other => !taken.has(other) && !namesakeOf({ name: other, family }),
      );
      const own = free[numberFrom("names behind gates", key, 0, free.length - 1)];
      if (!own) throw new Error(`No name is left for another ${name} behind a gate`);
      taken.add(own);
      names.set(id, own);
    }
  }
  return npcs.map(npc => ({ ...npc, name: names.get(npc.id) ?? npc.name }));
}
