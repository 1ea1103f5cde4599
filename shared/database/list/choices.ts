import { compareText } from "./compare-text";

/** With none chosen, every value is. */
export function allows<Value>(chosen: readonly Value[], value: Value): boolean {
  return chosen.length === 0 || chosen.includes(value);
}

/** The same for what has several values. */
export function allowsAny<Value>(chosen: readonly Value[], values: readonly Value[]): boolean {
  return chosen.length === 0 || values.some(value => chosen.includes(value));
}

/** The list without the value if it holds it, else with it at the end. */
export function toggleIn<Value>(list: readonly Value[], value: Value): readonly Value[] {
  return list.includes(value) ? list.filter(other => other !== value) : [...list, value];
}

/** Its place in an order that is laid down; whatever the game adds to it comes last. */
export function rankIn<Value>(order: readonly Value[], value: Value): number {
  const rank = order.indexOf(value);
  return rank === -1 ? order.length : rank;
}

export interface ValueCount<Value> {
  readonly value: Value;
  readonly count: number;
}

/** The values that occur, the most frequent first. */
export function valueCounts<Item, Value extends string>(
  items: readonly Item[],
  of: (item: Item) => Value | null | undefined,
): readonly ValueCount<Value>[] {
  const counts = new Map<Value, number>();
  for (const item of items) {
    const value = of(item);
    if (value) counts.set(value, (counts.get(value) ?? 0) + 1);
  }
  return Array.from(counts, ([value, count]) => ({ value, count })).sort(
    (one, other) => other.count - one.count || compareText(one.value, other.value),
  );
}
