/*
 * Turns the date-time texts of entries into words and month groups. Each text is split into year,
 * month and day in one zone: the entry's own, else that of its kind, else the computer's. Wording,
 * grouping and the comparison of days all start from these parts, so they agree on the day. A text
 * that can't be parsed has no parts, and each caller has its own answer to that.
 */
import { grouped } from "../../../../shared/grouped";
import type { PatchArticle, PatchKind } from "../../../../shared/patches/types";
import { MINUTE } from "../../../../shared/units";
import { MONTH_NAMES, MONTHS } from "../../../../shared/words/dates";
import type { NotesEntry } from "./entry";

/** Minutes east of UTC, where the players of a board live; the others' dates are the computer's own. */
const KIND_ZONES: Readonly<Partial<Record<PatchKind, number>>> = { korea: 9 * 60, taiwan: 8 * 60 };

interface DateParts {
  readonly year: number;
  /** From 0. */
  readonly month: number;
  readonly day: number;
}

/** Null for a text that is no date. */
function dateParts(text: string, zone: number | undefined): DateParts | null {
  const at = Date.parse(text);
  if (Number.isNaN(at)) return null;
  if (zone === undefined) {
    const date = new Date(at);
    return { year: date.getFullYear(), month: date.getMonth(), day: date.getDate() };
  }
  // The instant is moved by the zone and then read in UTC: 16:00 UTC on 30 November plus 540
  // minutes reads as 01:00 on 1 December. The local getters would add the computer's offset on
  // top.
  const date = new Date(at + zone * MINUTE);
  return { year: date.getUTCFullYear(), month: date.getUTCMonth(), day: date.getUTCDate() };
}

type Dated = Pick<NotesEntry, "kind" | "postedAt" | "zone">;

/**
 * The default stands in only for an undefined zone, so a zone of 0 means UTC and not the kind's.
 */
const postZone = ({ kind, zone = KIND_ZONES[kind] }: Dated) => zone;

/** "3 Nov" or "3 Nov 2026"; empty when nobody knows. */
export function postDate(post: Dated, withYear: boolean): string {
  const parts = dateParts(post.postedAt, postZone(post));
  return parts ? dateWords(parts, withYear) : "";
}

/** "Updated 5 Nov", once that is another day than the post's own. */
export function updatedWords(
  post: Pick<PatchArticle, "kind" | "postedAt" | "updatedAt">,
): string | null {
  const [posted, updated] = [post.postedAt, post.updatedAt].map(text =>
    dateParts(text, postZone(post)),
  );
  if (!posted || !updated || dayNumber(updated) <= dayNumber(posted)) return null;
  return `Updated ${dateWords(updated, updated.year !== posted.year)}`;
}

/**
 * Good for comparing, not for counting days: 31 January and 1 February differ by one, 28 February
 * and 1 March by more.
 */
const dayNumber = ({ year, month, day }: DateParts) => (year * 12 + month) * 31 + day;

function dateWords({ year, month, day }: DateParts, withYear: boolean): string {
  const words = `${day} ${MONTHS[month]}`;
  return withYear ? `${words} ${year}` : words;
}

export interface MonthGroup<Entry> {
  /** "2026-11" */
  readonly key: string;
  /** "November 2026" */
  readonly label: string;
  readonly entries: readonly Entry[];
}

/**
 * As text it stands below the key of a dated month, which puts it last when the newest come first.
 */
const UNDATED = "0000-00";

export function monthKey(post: Dated): string {
  const parts = dateParts(post.postedAt, postZone(post));
  if (!parts) return UNDATED;
  // Padded, so that the order of the texts is the order in time: "2026-09" stands before
  // "2026-10".
  return `${String(parts.year).padStart(4, "0")}-${String(parts.month + 1).padStart(2, "0")}`;
}

/** The newest month first, entries without a date last. */
export function byMonth<Entry extends Dated>(entries: readonly Entry[]): MonthGroup<Entry>[] {
  return [...grouped(entries, monthKey)]
    .sort(([a], [b]) => (a < b ? 1 : -1))
    .map(([key, entries]) => ({ key, label: monthLabel(key), entries }));
}

function monthLabel(key: string): string {
  const [year, month] = key.split("-").map(Number);
  return key === UNDATED ? "Undated" : `${MONTH_NAMES[Number(month) - 1]} ${year}`;
}
