/*
 * Filters the notes by text and region in their listed order, and builds the line under a note
 * from its series and its length. Either part may be missing, and joined then leaves it out.
 */
import { numberText } from "../../words/numbers";
import { allows } from "../list/choices";
import { AS_THEY_COME, rowPicker } from "../list/row-picker";
import { joined } from "../words/words";
import type { LoreNote } from "./lore";

export interface LoreNoteFilters {
  readonly query: string;
  readonly regions: readonly string[];
}

export const LORE_NOTE_FILTER_DEFAULTS: LoreNoteFilters = { query: "", regions: [] };

const pickNotes = rowPicker<LoreNote, "listed">({
  texts: ({ title, region, quest, series }) => [title, region, quest, series],
  orders: { listed: AS_THEY_COME },
});

export function filterLoreNotes(
  notes: readonly LoreNote[],
  { query, regions }: LoreNoteFilters,
): readonly LoreNote[] {
  return pickNotes(notes, { query, sort: "listed" }, ({ region }) => allows(regions, region));
}

/** "Book of the Bulwark, volume 1 · 200 words" */
export function loreNoteLine(note: LoreNote): string {
  return joined(seriesText(note), lengthText(note));
}

export function seriesText({ series, part }: LoreNote): string | undefined {
  // Without a volume the series stands alone; without a series the result is undefined, whatever
  // the part.
  return series && part ? `${series}, volume ${part}` : series;
}

export function lengthText({ words }: LoreNote): string | null {
  // Null means that the length is unknown; a count of 0 would still read "0 words".
  return words === null ? null : `${numberText(words)} words`;
}
