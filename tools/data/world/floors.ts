import { INSTANCES, type Instance, instanceNamed, type Variant } from "./instances";
import type { Npc } from "./npcs";
import { TOWER_BOSSES } from "./tower-bosses";

/** Where in a dungeon somebody stands. */
export interface Floor {
  readonly instance: Instance;
  readonly variant: Variant;
}

/** In which modes an expedition's inhabitants stand, one difficulty of their ids after the other. */
const EXPEDITION = ["Exploration", "Conquest [Normal]", "Conquest [Hard]", "Ordeal"];

const TRANSCENDENCE = INSTANCES.filter(({ category }) => category === "transcendence");

/** Null outside dungeons. */
export function floorOf({ id, place, part }: Npc): Floor | null {
  if (place?.kind === "transcendence") {
    const instance = TRANSCENDENCE[Math.floor(part / 4)];
    return instance ? floor(instance, instance.variants[part % 4]) : null;
  }
  if (place?.kind === "awakening") {
    const boss = TOWER_BOSSES[part];
    const instance = boss && instanceNamed(boss.tower);
    return instance ? floor(instance, instance.variants[boss.tier]) : null;
  }
  // The Nightmare's bosses, a part each, all stand in one dungeon.
  const isThere = (at: Instance) => at.part === part || place?.kind === "nightmare";
  const instance = INSTANCES.find(at => at.place === place && isThere(at));
  if (!place || !instance) return null;
  if (place.kind !== "party") return floor(instance, instance.variants[0]);
  const difficulty = Math.floor((id - place.firstId) / place.copyStep);
  const inMode = instance.variants.find(({ stage }) => stage === EXPEDITION[difficulty]);
  return floor(instance, inMode ?? instance.variants[difficulty]);
}

function floor(instance: Instance, variant: Variant | undefined): Floor {
  if (!variant) throw new Error(`${instance.name} has too few maps`);
  return { instance, variant };
}
