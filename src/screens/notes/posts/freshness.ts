import type { PatchNotesView } from "../../../../shared/patches/types";
import { agoText } from "../../../../shared/words/spans";
import type { Busy } from "./use-patch-notes";

interface Freshness {
  readonly text: string;
  readonly isWarning: boolean;
}

const BUSY_WORDS: Readonly<Record<Busy, string>> = {
  read: "Reading the Updates board…",
  older: "Reading the older pages…",
  sources: "Reading the boards…",
};

/** What the line beside Refresh says; null when there is nothing to say. */
export function freshnessLine(
  view: PatchNotesView | null,
  busy: Busy | null,
  now: number,
): Freshness | null {
  if (busy || !view) return { text: BUSY_WORDS[busy ?? "read"], isWarning: false };
  const { error, fetchedAt } = view;
  const ago = agoText(fetchedAt, now);
  if (error && fetchedAt === null) return { text: "Could not refresh", isWarning: true };
  if (error) {
    const text = `Could not refresh · showing the copy from ${ago ?? "earlier"}`;
    return { text, isWarning: true };
  }
  return ago === null ? null : { text: `Read ${ago}`, isWarning: false };
}
