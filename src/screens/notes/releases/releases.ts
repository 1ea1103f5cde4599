import { PRODUCT_NAME } from "../../../../shared/constants";
import { isRecord, listOf, recordOf } from "../../../../shared/untrusted";
import type { NotesEntry } from "../kit/entry";

/** The shipped notes, `releases.json`. */
export interface ReleaseFile {
  readonly product: string;
  /** For whoever maintains the file. */
  readonly note?: string;
  readonly releases: readonly {
    readonly version: string;
    /** A calendar date such as "2026-11-19". */
    readonly date: string;
    readonly summary: string;
    readonly notes: readonly string[];
  }[];
}

/** A version of the program in a list of notes. */
export interface AppRelease extends NotesEntry {
  readonly version: string;
  readonly notes: readonly string[];
}

/** A version's day is the same wherever it is read. */
const RELEASE_ZONE = 0;

/** The versions of a document, newest first. An entry without a version or a date is left out. */
export function readReleases(data: unknown): AppRelease[] {
  const releases = new Map<string, AppRelease>();
  for (const entry of listOf(recordOf(data).releases)) {
    const release = isRecord(entry) ? readRelease(entry) : null;
    if (release && !releases.has(release.id)) releases.set(release.id, release);
  }
  return [...releases.values()];
}

function readRelease(entry: Readonly<Record<string, unknown>>): AppRelease | null {
  const version = trimmed(entry.version);
  const date = readReleaseDate(entry.date);
  if (!version || !date) return null;
  const notes = listOf(entry.notes).map(trimmed).filter(Boolean);
  return {
    id: `app-${version}`,
    version,
    kind: "patch",
    title: `${PRODUCT_NAME} ${version}`,
    postedAt: `${date}T12:00:00.000Z`,
    zone: RELEASE_ZONE,
    summary: trimmed(entry.summary),
    notes,
    blocks: [{ kind: "bullets", items: notes }],
  };
}

const trimmed = (value: unknown) => (typeof value === "string" ? value.trim() : "");

/** "2026-11-19", if there is such a day and it isn't too long ago. */
function readReleaseDate(value: unknown): string | null {
  const date = trimmed(value);
  if (!/^[2-9]\d{3}-\d\d-\d\d$/.test(date)) return null;
  const at = Date.parse(`${date}T00:00Z`);
  // A day that its month doesn't have may be read as one of the next month.
  return !Number.isNaN(at) && new Date(at).toISOString().startsWith(date) ? date : null;
}

/** Whether two texts name one version, as "v0.1.29" and "0.1.29" do. */
export function sameVersion(a: string, b: string): boolean {
  return versionCore(a) !== "" && versionCore(a) === versionCore(b);
}

const versionCore = (text: string) => text.trim().replace(/^v/i, "");

/** What the reader shows until the player picks a version: the installed one, else the newest. */
export function defaultRelease(
  releases: readonly AppRelease[],
  installed: string,
): AppRelease | null {
  return releases.find(({ version }) => sameVersion(version, installed)) ?? releases[0] ?? null;
}
