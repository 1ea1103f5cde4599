import { MAP_ZONES, type ZoneKey } from "../../map/zones";
import { allows, rankIn } from "../list/choices";
import { compareText } from "../list/compare-text";
import { rowPicker } from "../list/row-picker";
import { zoneName } from "../words/zone-names";
import { worldObjectKindText, worldObjectName } from "./world-object-words";
import { WORLD_OBJECT_KINDS, type WorldObject, type WorldObjectKind } from "./world-objects";

export interface WorldObjectFilters {
  readonly query: string;
  readonly zones: readonly ZoneKey[];
  readonly kinds: readonly WorldObjectKind[];
  /** Of the one zone that is chosen. */
  readonly area: string | null;
  readonly sort: WorldObjectSort;
}

export const WORLD_OBJECT_FILTER_DEFAULTS: WorldObjectFilters = {
  query: "",
  zones: [],
  kinds: [],
  area: null,
  sort: "place",
};

export const WORLD_OBJECT_SORTS = { place: "Place", name: "Name" } as const;
export type WorldObjectSort = keyof typeof WORLD_OBJECT_SORTS;

type CompareObjects = (one: WorldObject, other: WorldObject) => number;

/** Trace 2 comes before trace 10. */
const NUMBERED = new Intl.Collator("en", { numeric: true });

const byName: CompareObjects = (a, b) =>
  NUMBERED.compare(worldObjectName(a), worldObjectName(b)) || (a.id < b.id ? -1 : 1);

const pickWorldObjects = rowPicker<WorldObject, WorldObjectSort>({
  texts: object => [
    worldObjectName(object),
    object.area,
    worldObjectKindText(object.kind),
    zoneName(object.zone),
  ],
  orders: {
    place: (a, b) =>
      rankIn(MAP_ZONES, a.zone) - rankIn(MAP_ZONES, b.zone) ||
      // In its zone, a kind that is new to the program comes first.
      WORLD_OBJECT_KINDS.indexOf(a.kind) - WORLD_OBJECT_KINDS.indexOf(b.kind) ||
      compareText(a.area, b.area) ||
      byName(a, b),
    name: byName,
  },
});

export function filterWorldObjects(
  objects: readonly WorldObject[],
  { query, zones, kinds, area, sort }: WorldObjectFilters,
): readonly WorldObject[] {
  return pickWorldObjects(
    objects,
    { query, sort },
    object =>
      allows(zones, object.zone) &&
      allows(kinds, object.kind) &&
      (area === null || object.area === area),
  );
}
