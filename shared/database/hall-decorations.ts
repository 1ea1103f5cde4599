import { allows } from "./choices";
import { factionText } from "./factions";
import type { HallDecoration, HallSlot } from "./legion";
import { AS_THEY_COME, rowPicker } from "./row-picker";
import { searchFor } from "./search";
import { joined } from "./words";

const pickDecorations = rowPicker<HallDecoration, "listed">({
  texts: ({ name, slot, stats, from }) => [name, slot, ...stats, ...from],
  orders: { listed: AS_THEY_COME },
});

export function filterDecorations(
  decorations: readonly HallDecoration[],
  query: string,
  slots: readonly HallSlot[],
): readonly HallDecoration[] {
  const search = searchFor(query, { asPhrase: true });
  return pickDecorations(
    decorations,
    "listed",
    (decoration, texts) => allows(slots, decoration.slot) && search(texts),
  );
}

/** "Epic · Colossus · Both factions" */
export function decorationWords({ grade, slot, faction }: HallDecoration): string {
  // Unlike everywhere else, a stored "Epic" is not shown as "Heroic" here.
  return joined(grade === "Legend" ? "Epic" : grade, slot, factionText(faction));
}
