/**
 * A record's fields as somebody sent them, none of them tested. Its readers name the type that it is to
 * become, so that a field which is renamed there no longer compiles under its old name. Of several types it
 * has the fields of all.
 */
export type Sent<Known> = AllOf<
  Known extends unknown ? { readonly [Field in keyof Known]?: unknown } : never
>;

type AllOf<Union> = (Union extends unknown ? (each: Union) => void : never) extends (
  all: infer All,
) => void
  ? All
  : never;

/** A plain object of whatever a page, a file or the network sent. */
export function isRecord<Known = Record<string, unknown>>(value: unknown): value is Sent<Known> {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

/** The value when it is a plain object, else an empty one. */
export function recordOf<Known = Record<string, unknown>>(value: unknown): Sent<Known> {
  return isRecord<Known>(value) ? value : ({} as Sent<Known>);
}

/** The value when it is a list, else an empty one. */
export function listOf(value: unknown): readonly unknown[] {
  return Array.isArray(value) ? value : [];
}

export function isOneOf<T>(choices: readonly T[], value: unknown): value is T {
  return (choices as readonly unknown[]).includes(value);
}

/** A whole number from `low` to `high`. */
export function isWhole(value: unknown, low: number, high: number): value is number {
  return typeof value === "number" && Number.isInteger(value) && value >= low && value <= high;
}

/** Ids count from 1; a number written as text is none. */
export function isId(value: unknown): value is number {
  return isWhole(value, 1, Number.POSITIVE_INFINITY);
}

/** A finite number as the nearest whole number from `low` to `high`; null for anything else. */
export function clamped(value: unknown, low: number, high: number): number | null {
  if (typeof value !== "number" || !Number.isFinite(value)) return null;
  return Math.min(high, Math.max(low, Math.round(value)));
}

/** A text on one line without spare white space, cut to `limit`; "" for anything else. */
export function oneLine(value: unknown, limit: number): string {
  return typeof value === "string" ? value.replace(/\s+/g, " ").trim().slice(0, limit) : "";
}

/** A text that reads as a date, as an ISO instant with milliseconds; else the fallback. */
export function isoOr(value: unknown, fallback: string): string {
  const at = typeof value === "string" ? Date.parse(value) : Number.NaN;
  return Number.isNaN(at) ? fallback : new Date(at).toISOString();
}

export function booleanOr(value: unknown, fallback: boolean): boolean {
  return typeof value === "boolean" ? value : fallback;
}

/** What `read` accepts of a list, by id: the first of each id, and no more than `most`. */
export function firstOfEachId<T extends { readonly id: string | number }>(
  sent: unknown,
  read: (entry: unknown) => T | null,
  most = Number.POSITIVE_INFINITY,
): Map<T["id"], T> {
  const found = new Map<T["id"], T>();
  for (const entry of listOf(sent)) {
    if (found.size === most) break;
    const item = read(entry);
    if (item && !found.has(item.id)) found.set(item.id, item);
  }
  return found;
}

/**
 * Kept values by id with a page's changes, where null removes one. Once there are
 * `most`, new ids are refused.
 */
export function mergedById<T>(
  kept: Readonly<Record<string, T>>,
  sent: Readonly<Record<string, unknown>>,
  ids: RegExp,
  read: (value: unknown) => T | null,
  most = Number.POSITIVE_INFINITY,
): Record<string, T> {
  const merged = new Map(Object.entries(kept));
  for (const [id, change] of Object.entries(sent)) {
    if (!ids.test(id)) continue;
    const value = read(change);
    if (change === null) merged.delete(id);
    else if (value !== null && (merged.has(id) || merged.size < most)) merged.set(id, value);
  }
  return Object.fromEntries(merged);
}
