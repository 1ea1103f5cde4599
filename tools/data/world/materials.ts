import { GATHER_KINDS, type GatherKind } from "../../../shared/database/gathering/gathering";
import { GATHER_FAMILIES, type GatherFamily } from "../../../shared/map/rows";
import type { ZoneKey } from "../../../shared/map/zones";
import { type Row, readRows } from "../tables";
import { AREAS } from "./areas";
import { numberFrom } from "./ids";
import { lookUp } from "./look-up";
import { ZONES } from "./zones";

/** Something that players gather. */
export interface Gathered {
  readonly id: number;
  readonly name: string;
  /** How many kinds of objects in the game give it; their ids follow one another from `id` on. */
  readonly objects: number;
  /** How many spots each zone has; zones without any are left out. */
  readonly spots: readonly Spots[];
}

export interface Spots {
  readonly zone: ZoneKey;
  readonly count: number;
}

/** What the map's gathering nodes give. */
export interface Material extends Gathered {
  readonly item: number;
  readonly family: GatherFamily;
  /** A file of the publisher's resources. */
  readonly picture: string;
  /** It is found in areas whose lowest level lies in this span. */
  readonly levels: readonly [from: number, to: number];
}

const FILE = new URL("./materials.md", import.meta.url);

const growing = lookUp(
  "growing material",
  readRows(FILE, "Growing on the map", row => ({
    ...objectsIn(row),
    levels: row.range("Level"),
    spots: ZONES.filter(({ name }) => row.has(name)).flatMap(({ key, name }) => {
      const count = row.optionalNumber(name);
      return count === null ? [] : [{ zone: key, count }];
    }),
  })),
  ({ name }) => name,
);

export const MATERIALS: readonly Material[] = readRows(
  new URL("./items.md", import.meta.url),
  "Gathered materials",
  row => ({
    ...growing(row.text("Name")),
    item: row.number("Id"),
    family: row.oneOf("Family", GATHER_FAMILIES),
    picture: row.text("Picture"),
  }),
);

/** What an Empyrean trace gives. In the Abyss the traces are empty. */
export const FRAGMENT: Gathered = {
  id: idOf("Empyrean Fragment"),
  name: "Empyrean Fragment",
  objects: 1,
  spots: ZONES.filter(({ group }) => group !== "Abyss").flatMap(({ key }) => {
    const traces = AREAS.filter(({ zone }) => zone === key).map(({ traces }) => traces);
    const count = traces.reduce((sum, traces) => sum + traces, 0);
    return count === 0 ? [] : [{ zone: key, count }];
  }),
};

/** Known to the game, but not to any map. */
export const UNPLACED: readonly (Gathered & { readonly kind: GatherKind })[] = readRows(
  FILE,
  "Not on the map",
  row => ({ ...objectsIn(row), kind: row.oneOf("Kind", GATHER_KINDS), spots: [] }),
);

function objectsIn(row: Row): Omit<Gathered, "spots"> {
  const name = row.text("Name");
  return { id: idOf(name), name, objects: row.number("Objects") };
}

/** With room for a hundred objects each. */
function idOf(name: string): number {
  return numberFrom("gathering", [name], 10_000, 99_999) * 100;
}
