import type { MapName } from "../../../shared/checklist/types";
import { readRows } from "../tables";
import { AREAS, BATTLEFIELDS, STRONGHOLDS, VILLAGES } from "./areas";
import { ARTIFACTS } from "./artifacts";
import { distinct, numberFrom } from "./ids";
import { DUNGEON_NUMBERS, INSTANCES, type Instance, type Variant } from "./instances";
import { factionOf, ZONES } from "./zones";

const FILE = new URL("./dungeons.md", import.meta.url);

/** A map that the game's messages name by its number. */
export interface NumberedMap extends MapName {
  readonly id: number;
}

const RIFTS = ZONES.filter(({ group, fitted }) => group !== "Abyss" && fitted).flatMap(({ key }) =>
  Array.from({ length: 15 }, (_, i) => ({ name: "Spacetime Rift", at: `${key} ${i + 1}` })),
);

/** The places of the open world that have maps of their own, by the words of the table. */
const PLACES_FOR = {
  areas: AREAS.filter(({ kind, zone }) => kind === "land" && zone !== "poeta"),
  "instance areas": AREAS.filter(({ kind }) => kind === "instance"),
  strongholds: STRONGHOLDS,
  villages: VILLAGES,
  battlefields: BATTLEFIELDS.filter(({ name }) => name),
  "border battlefields": BATTLEFIELDS.filter(({ name, area }) => name && factionOf(area.zone)),
  rifts: RIFTS,
} satisfies Record<string, readonly { readonly name: string | null }[]>;

/** Where the numbers lie that follow from a name. */
const NUMBERS: Readonly<Record<string, readonly [from: number, to: number]>> = {
  instancelayer: [700_000, 870_040],
  fieldevent: [230_000, 299_999],
  ...DUNGEON_NUMBERS,
  land: [2000, 99_999],
};

/** By rising id. */
export const MAPS: readonly NumberedMap[] = distinct([
  ...ZONES.map(({ mapId, name }) => ({ id: mapId, name })),
  ...INSTANCES.flatMap(instance => instance.variants.map(variant => mapOf(instance, variant))),
  ...ARTIFACTS.flatMap(({ name, maps }) => maps.map(id => ({ id, name, type: "abyssartifact" }))),
  ...readRows(FILE, "Maps of places", row => {
    const kind = row.oneOf("Kind", ["instancelayer", "fieldevent"]);
    const words = row.oneOf("For", Object.keys(PLACES_FOR) as (keyof typeof PLACES_FOR)[]);
    return PLACES_FOR[words].map(place => ({
      id: numberOfPlace(kind, words, place),
      name: row.text("Name").replace("~", place.name ?? ""),
      type: kind,
    }));
  }).flat(),
  ...readRows(FILE, "Maps by number", row => ({
    id: row.number("Map"),
    name: row.text("Name"),
    ...row.ifAny("Kind", type => ({ type })),
    ...row.ifAny("Difficulty", difficulty => ({ difficulty })),
  })),
  ...readRows(FILE, "Other lands", row => {
    const name = row.text("Name");
    const type = row.ifAny("Kind", () => row.oneOf("Kind", ["seal", "quest"]));
    return Array.from({ length: row.number("Maps") }, (_, i) => ({
      id: numberOf("other lands", [name, i + 1], type ?? "land"),
      name,
      ...(type && { type }),
    }));
  }).flat(),
]).toSorted((a, b) => a.id - b.id);

function numberOfPlace(
  kind: "instancelayer" | "fieldevent",
  words: keyof typeof PLACES_FOR,
  place: { readonly name: string | null; readonly at?: string; readonly layer?: number | null },
): number {
  // The layers over strongholds are known by their numbers.
  if (kind === "instancelayer" && place.layer) return place.layer;
  return numberOf(`maps of ${words}`, [place.at ?? place.name ?? ""], kind);
}

function numberOf(table: string, key: (string | number)[], kind: string): number {
  const [from, to] = NUMBERS[kind] ?? [0, 0];
  return numberFrom(table, key, from, to);
}

function mapOf({ name, kind }: Instance, variant: Variant): NumberedMap {
  const { id, difficulty, label, tier, isUntold } = variant;
  // The towers' maps have their tiers in their names.
  if (kind === "awaken") return { id, name: `${name} (${label})`, type: kind };
  return {
    id,
    name,
    ...(isUntold ? {} : { type: kind }),
    ...(difficulty && { difficulty }),
    ...(tier && { tier }),
    ...(label && { label }),
  };
}
