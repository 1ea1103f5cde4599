import { counted } from "../../words/numbers";
import { countWord, joined } from "../words/words";
import { zoneName } from "../words/zone-names";
import type { PetMonster, PetRecord, PetsExtra } from "./pets";

/** "Verteron · Altgard" */
export function petZonesText({ zones }: PetRecord): string {
  return joined(...zones.map(zoneName)) || "No Global spawn known";
}

/** The stats that pets of its genus give. */
export function genusStats(
  extra: PetsExtra | undefined,
  { genusKey }: PetRecord,
): readonly string[] {
  return extra?.genera.find(({ key }) => key === genusKey)?.stats ?? [];
}

export function monsterName({ id, name }: PetMonster): string {
  return name ?? `Monster ${id}`;
}

/** For a card: "Red Brax · Verteron 12 spots" */
export function petMonsterLine(monster: PetMonster): string {
  const spots = monster.zones.map(
    ({ zone, points }) => `${zoneName(zone)} ${countWord(points, "spot", "spots")}`,
  );
  return joined(monsterName(monster), ...spots);
}

/** For the drawer, below the monster's name: "Verteron · 12 spots" */
export function monsterSpots({ zones, elsewhere }: PetMonster): string {
  if (zones.length > 0) {
    return zones
      .map(({ zone, points }) => joined(zoneName(zone), counted(points, "spot")))
      .join(", ");
  }
  return elsewhere > 0 ? "Stands only outside the Global zones" : "No spot on a Global map";
}
