/*
 * Filters wings by typed text and grade through a shared `rowPicker`, and words a wing's line.
 * There is a single order, so `filterWings` fills it in itself.
 */
import { allows } from "../list/choices";
import { compareText } from "../list/compare-text";
import { rowPicker } from "../list/row-picker";
import { factionText } from "../words/factions";
import { type GradeName, gradeRank } from "../words/grades";
import { joined } from "../words/words";
import type { WingRecord } from "./looks";

export interface WingFilters {
  readonly query: string;
  readonly grades: readonly GradeName[];
}

export const WING_FILTER_DEFAULTS: WingFilters = { query: "", grades: [] };

const pickWings = rowPicker<WingRecord, "grade">({
  // With all ids among the texts, the id of any copy finds the wing.
  texts: ({ name, sources, ids }) => [name, ...sources, ...ids.map(String)],
  orders: {
    // Grades go by rank, equal ones by name; the id keeps namesakes in a fixed order.
    grade: (a, b) =>
      gradeRank(a.gradeName) - gradeRank(b.gradeName) || compareText(a.name, b.name) || a.id - b.id,
  },
});

export function filterWings(
  wings: readonly WingRecord[],
  { query, grades }: WingFilters,
): readonly WingRecord[] {
  return pickWings(wings, { query, sort: "grade" }, wing => allows(grades, wing.gradeName));
}

/** "Unique · Both factions" */
export function wingLine({ gradeName, faction }: WingRecord): string {
  return joined(gradeName, factionText(faction));
}
