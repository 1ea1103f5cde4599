import { useState } from "react";

/**
 * `next`, of which every part that says the same as before is the same object as before (structural
 * sharing): what was drawn and worked out for it stays good. What is neither a record nor a list, as a
 * function or a `Map`, is the same only as the same object.
 */
export function keepSame<Value>(before: unknown, next: Value): Value {
  if (Object.is(before, next) || !hasParts(before) || !hasParts(next)) return next;
  if (Array.isArray(before) !== Array.isArray(next)) return next;
  const parts = Object.entries(next).map(([key, part]): [string, unknown] => [
    key,
    keepSame(before[key], part),
  ]);
  const isSame =
    parts.length === Object.keys(before).length &&
    parts.every(([key, part]) => Object.hasOwn(before, key) && Object.is(before[key], part));
  if (isSame) return before as Value;
  return (Array.isArray(next) ? parts.map(([, part]) => part) : Object.fromEntries(parts)) as Value;
}

/**
 * For what is worked out anew with each drawing: the same object as long as it says the same. A function or
 * a `Map` in it has to stay the same object by itself, or the drawing never ends.
 */
export function useSame<Value>(next: Value): Value {
  const [kept, keep] = useState(next);
  const same = keepSame(kept, next);
  if (same !== kept) keep(same);
  return same;
}

function hasParts(value: unknown): value is Record<string, unknown> {
  if (typeof value !== "object" || value === null) return false;
  const prototype = Object.getPrototypeOf(value);
  return Array.isArray(value) || prototype === Object.prototype || prototype === null;
}
