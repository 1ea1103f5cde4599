/*
 * Searches hall decorations by text and slot, keeping their listed order, and puts a decoration's
 * grade, slot and faction into one line.
 */
import { allows } from "../list/choices";
import { AS_THEY_COME, rowPicker } from "../list/row-picker";
import { factionText } from "../words/factions";
import { joined } from "../words/words";
import type { HallDecoration, HallSlot } from "./legion";

const pickDecorations = rowPicker<HallDecoration, "listed">({
  // Grade and faction are not among the searched texts, so a query for "Elyos" finds a decoration
  // only if one of these texts contains it.
  texts: ({ name, slot, stats, from }) => [name, slot, ...stats, ...from],
  orders: { listed: AS_THEY_COME },
});

export function filterDecorations(
  decorations: readonly HallDecoration[],
  query: string,
  slots: readonly HallSlot[],
): readonly HallDecoration[] {
  return pickDecorations(decorations, { query, sort: "listed" }, ({ slot }) => allows(slots, slot));
}

/** "Epic · Colossus · Both factions" */
export function decorationWords({ grade, slot, faction }: HallDecoration): string {
  // Unlike everywhere else, a stored "Epic" is not shown as "Heroic" here.
  return joined(grade === "Legend" ? "Epic" : grade, slot, factionText(faction));
}
