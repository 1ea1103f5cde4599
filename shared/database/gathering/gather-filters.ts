import { allows } from "../list/choices";
import { compareText } from "../list/compare-text";
import { rowPicker } from "../list/row-picker";
import { zoneName } from "../words/zone-names";
import { gatherKindText } from "./gather-words";
import { GATHER_KINDS, type GatherKind, type GatherRecord } from "./gathering";

export interface GatherFilters {
  readonly query: string;
  readonly kinds: readonly GatherKind[];
  /** Only materials with a spot on some map. */
  readonly placedOnly: boolean;
}

export const GATHER_FILTER_DEFAULTS: GatherFilters = { query: "", kinds: [], placedOnly: false };

const spotsOf = ({ zones }: GatherRecord) => zones.reduce((sum, { spots }) => sum + spots, 0);

const pickMaterials = rowPicker<GatherRecord, "spots">({
  texts: ({ name, kind, zones }) => [
    name,
    gatherKindText(kind),
    ...zones.map(({ zone }) => zoneName(zone)),
  ],
  orders: {
    spots: (a, b) =>
      spotsOf(b) - spotsOf(a) ||
      // A kind that is new to the program comes first.
      GATHER_KINDS.indexOf(a.kind) - GATHER_KINDS.indexOf(b.kind) ||
      compareText(a.name, b.name),
  },
});

/** Those with the most spots first. */
export function filterGathering(
  materials: readonly GatherRecord[],
  { query, kinds, placedOnly }: GatherFilters,
): readonly GatherRecord[] {
  return pickMaterials(
    materials,
    { query, sort: "spots" },
    ({ kind, zones }) => allows(kinds, kind) && (!placedOnly || zones.length > 0),
  );
}
