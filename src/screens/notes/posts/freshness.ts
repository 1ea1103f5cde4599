import type { PatchBoardName, PatchNotesView } from "../../../../shared/patches/types";
import { joinWords } from "../../../../shared/words/join-words";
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

/** Behind the age of what shows meanwhile. */
const MORE_WORDS: Readonly<Record<Busy, string>> = {
  read: "reading new notes…",
  older: "reading the older pages…",
  sources: "reading the boards…",
};

/** What the line beside Refresh says; null when there is nothing to say. */
export function freshnessLine(
  view: PatchNotesView | null,
  busy: Busy | null,
  now: number,
): Freshness | null {
  const ago = agoText(view?.fetchedAt ?? null, now);
  if (busy || !view) {
    const kind = busy ?? "read";
    const text = ago ? `Read ${ago} · ${MORE_WORDS[kind]}` : BUSY_WORDS[kind];
    return { text, isWarning: false };
  }
  const { error, fetchedAt, failed } = view;
  if (error && fetchedAt === null) return { text: "Could not refresh", isWarning: true };
  if (error) {
    const text = `Could not refresh · showing the copy from ${ago ?? "earlier"}`;
    return { text, isWarning: true };
  }
  const silent = failed.flatMap(board => FAILED_NAMES[board] ?? []);
  if (silent.length > 0) {
    const text = [ago && `Read ${ago}`, `${joinWords(silent)} did not answer`];
    return { text: text.filter(Boolean).join(" · "), isWarning: true };
  }
  return ago === null ? null : { text: `Read ${ago}`, isWarning: false };
}

/** Without the Updates board nothing counts as read. */
const FAILED_NAMES: Readonly<Partial<Record<PatchBoardName, string>>> = {
  announcements: "Announcements",
  korea: "Korea",
  taiwan: "Taiwan",
};
