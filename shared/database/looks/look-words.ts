/*
 * Words for the copies of a look: one copy by itself, or a whole list with its factions and trade
 * state.
 */
import { joined } from "../words/words";
import type { LookCopy } from "./looks";

/** "Elyos · Bound" */
export function lookCopyText({ faction, bound, tradable }: LookCopy): string {
  // Bound is asked first, so it wins over tradable.
  const trade = bound ? "Bound" : tradable ? "Tradable" : "Cannot be traded";
  return joined(faction !== "Both" && faction, trade);
}

/** "2 · Elyos and Asmodian · bound" */
export function copiesSummary(copies: readonly LookCopy[]): string {
  const factions = new Set(copies.map(({ faction }) => faction));
  // When every copy is for "Both", no faction is left to name.
  factions.delete("Both");
  const [tradable, bound] = [
    copies.filter(copy => copy.tradable).length,
    copies.filter(copy => copy.bound).length,
  ];
  const trade =
    tradable === copies.length
      ? "tradable"
      : bound === copies.length
        ? "bound"
        : `${tradable} tradable, ${bound} bound`;
  return joined(String(copies.length), [...factions].join(" and "), trade);
}
