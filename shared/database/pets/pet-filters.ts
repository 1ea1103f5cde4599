import type { PetGenusWord } from "../../catalog/pet-genera";
import type { ZoneKey } from "../../map/zones";
import { allows } from "../list/choices";
import { compareText } from "../list/compare-text";
import { rowPicker } from "../list/row-picker";
import { zoneName } from "../words/zone-names";
import type { PetRecord } from "./pets";

export interface PetFilters {
  readonly query: string;
  readonly genera: readonly PetGenusWord[];
  /** Where its monsters stand; "none" are the pets without a zone. */
  readonly zone: "all" | "none" | ZoneKey;
  readonly sort: PetSort;
}

export const PET_FILTER_DEFAULTS: PetFilters = { query: "", genera: [], zone: "all", sort: "name" };

export const PET_SORTS = { name: "Name", genus: "Genus", monsters: "Most monsters" } as const;
export type PetSort = keyof typeof PET_SORTS;

const byName = (a: PetRecord, b: PetRecord) => compareText(a.name, b.name) || a.id - b.id;

const pickPets = rowPicker<PetRecord, PetSort>({
  texts: ({ name, genus, genusKey, monsters, zones }) => [
    name,
    genus,
    // The map's word for it.
    genusKey,
    ...monsters.map(monster => monster.name),
    ...zones.map(zoneName),
  ],
  orders: {
    name: byName,
    genus: (a, b) => compareText(a.genus, b.genus) || byName(a, b),
    monsters: (a, b) => b.monsters.length - a.monsters.length || byName(a, b),
  },
});

export function filterPets(
  pets: readonly PetRecord[],
  { query, genera, zone, sort }: PetFilters,
): readonly PetRecord[] {
  return pickPets(
    pets,
    { query, sort },
    ({ genus, zones }) =>
      allows(genera, genus) &&
      (zone === "all" || (zone === "none" ? zones.length === 0 : zones.includes(zone))),
  );
}
