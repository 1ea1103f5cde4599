/**
 * How the official site's values are read. Its answers change without notice: what is
 * missing or of another type is null, and nothing here fails.
 */
import { PICTURE_HOST, PROFILE_HOST } from "../../shared/hosts";
import type { Race } from "../../shared/lookup/types";
import { clamped, listOf, recordOf } from "../../shared/untrusted";

export type Row = Readonly<Record<string, unknown>>;

/** Far more than any character or item has of anything. */
const MOST_ROWS = 200;
const MOST_TEXTS = 100;
const LONGEST_TEXT = 5000;

/** The first rows of a list; whatever is no object is a row without anything. */
export function rows(value: unknown, most = MOST_ROWS): Row[] {
  return listOf(value).slice(0, most).map(recordOf);
}

/** What could be read of a list. Records are kept for long, and a filtered copy takes more memory. */
export function present<T>(list: readonly (T | null)[]): T[] {
  return (list.includes(null) ? list.filter(entry => entry !== null) : list) as T[];
}

/** A text that never ends is none: it would lie in the memory whole, however little is shown of it. */
export function text(value: unknown): string | null {
  return typeof value === "string" && value.length <= LONGEST_TEXT ? value.trim() || null : null;
}

export function texts(value: unknown): string[] {
  return present(listOf(value).slice(0, MOST_TEXTS).map(text));
}

/** JSON can hold numbers too large to count with. */
export function number(value: unknown): number | null {
  return typeof value === "number" && Number.isFinite(value) ? value : null;
}

/** A value that the site writes now as a number, now as text. */
export function valueText(value: unknown): string | null {
  return number(value) === null ? text(value) : String(value);
}

export function boolean(value: unknown): boolean | null {
  return typeof value === "boolean" ? value : null;
}

export function count(value: unknown): number {
  return clamped(value, 0, Number.POSITIVE_INFINITY) ?? 0;
}

export function race(value: unknown): Race | null {
  if (value === 1) return "elyos";
  return value === 2 ? "asmodian" : null;
}

const IMAGE_HOSTS: readonly string[] = [PROFILE_HOST, PICTURE_HOST];

/** A picture's address, if it lies with the publisher. */
export function image(value: unknown): string | null {
  const written = text(value);
  if (!written) return null;
  const address = written.startsWith("/") ? `https://${PROFILE_HOST}${written}` : written;
  if (!URL.canParse(address)) return null;
  const { protocol, host, href } = new URL(address);
  return protocol === "https:" && IMAGE_HOSTS.includes(host) ? href : null;
}

/** What something gives, a text for each: as texts or as rows with a "desc". */
export function effects(value: unknown): string[] {
  const written = listOf(value).slice(0, MOST_TEXTS);
  return texts(written.map(entry => (typeof entry === "string" ? entry : recordOf(entry).desc)));
}
