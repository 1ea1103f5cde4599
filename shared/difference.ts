import { isRecord } from "./untrusted";

/**
 * What makes one value of another, ready to cross as JSON. A record holds the changes of its fields, a
 * list is a `Whole` or a `Reordered`, and anything else is the new value itself.
 */
export type Difference = string | number | boolean | null | Changes | Whole | Reordered;

/** By field, or by place in a list. */
interface Changes {
  readonly [field: string]: Difference;
}
type Whole = readonly [value: unknown];
/**
 * Runs of the old list's items, each as its first place and its length, make the new list; places
 * from -1 on have no old item. Null keeps the list as it is. Then come the changes.
 */
type Reordered = readonly [runs: readonly number[] | null, changes: Changes];

/** Finds a list's item again when it moved. Two with the same key cost length, never truth. */
export type KeyOf = (item: unknown) => unknown;

/** Undefined when both are the same. The values are of the kind that JSON holds. */
export function difference(before: unknown, after: unknown, keyOf: KeyOf): Difference | undefined {
  if (before === after) return undefined;
  if (Array.isArray(after)) {
    return Array.isArray(before) ? listDifference(before, after, keyOf) : [after];
  }
  // JSON has no word for undefined: taken as it is, it would read as no change.
  if (!isRecord(after)) return (after ?? null) as Difference;
  return isRecord(before) && hasSameFields(before, after)
    ? changesOf(before, after, keyOf)
    : [after];
}

/** The value after the change. What didn't change stays the same object. */
export function changed(before: unknown, change: Difference): unknown {
  if (typeof change !== "object" || change === null) return change;
  if (!isList(change)) return withChanges({ ...(before as object) }, change);
  if (change.length === 1) return change[0];
  const [runs, changes] = change;
  const items = before as readonly unknown[];
  return withChanges(runs ? reordered(items, runs) : [...items], changes);
}

function listDifference(
  before: readonly unknown[],
  after: readonly unknown[],
  keyOf: KeyOf,
): Difference | undefined {
  const isInPlace = (item: unknown, i: number) =>
    item === before[i] || keyOf(item) === keyOf(before[i]);
  if (before.length === after.length && after.every(isInPlace)) {
    const changes = changesOf(before, after, keyOf);
    return changes && [null, changes];
  }
  const places = new Map(before.map((item, place) => [keyOf(item), place]));
  const runs: number[] = [];
  const old = after.map((item, i) => {
    const place = places.get(keyOf(item)) ?? -1;
    const [first = 0, length = 0] = runs.slice(-2);
    if (i > 0 && place === (first < 0 ? -1 : first + length)) runs[runs.length - 1] = length + 1;
    else runs.push(place, 1);
    return before[place];
  });
  return [runs, changesOf(old, after, keyOf) ?? {}];
}

function reordered(items: readonly unknown[], runs: readonly number[]): unknown[] {
  const order: unknown[] = [];
  for (let i = 0; i < runs.length; i += 2) {
    const [first = 0, length = 0] = runs.slice(i, i + 2);
    for (let place = first; place < first + length; place++) {
      order.push(first < 0 ? null : items[place]);
    }
  }
  return order;
}

function changesOf(before: object, after: object, keyOf: KeyOf): Changes | undefined {
  let changes: Record<string, Difference> | undefined;
  for (const field of Object.keys(after)) {
    const change = difference(before[field as never], after[field as never], keyOf);
    if (change === undefined) continue;
    changes ??= {};
    changes[field] = change;
  }
  return changes;
}

function withChanges(copy: object, changes: Changes): object {
  const value = copy as Record<string, unknown>;
  for (const field of Object.keys(changes)) {
    value[field] = changed(value[field], changes[field] as Difference);
  }
  return value;
}

function hasSameFields(before: object, after: object): boolean {
  const fields = Object.keys(after);
  return fields.length === Object.keys(before).length && fields.every(it => it in before);
}

function isList(change: Changes | Whole | Reordered): change is Whole | Reordered {
  return Array.isArray(change);
}
