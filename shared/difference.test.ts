/*
 * Checks that a difference, applied to the old value, gives the new one. Random values test the
 * rule at large, and two fixed cases pin down a lost value and the exact form of a reordered list.
 */
import fc from "fast-check";
import { expect, test } from "vitest";
import { changed, difference } from "./difference";

/**
 * Whatever has no id gets the key null, so random lists often hold several items with the same
 * key.
 */
const keyOf = (item: unknown) => (item as { id?: unknown } | null)?.id ?? null;

/** Few fields and numbers, so that two values have much in common. */
const { value } = fc.letrec(again => ({
  value: fc.oneof(
    { maxDepth: 4 },
    fc.constantFrom(null, true, "", "a", 0, 1, 2, 3),
    fc.array(again("value"), { maxLength: 5 }),
    fc.array(fc.record({ id: fc.nat(4), a: again("value") }), { maxLength: 5 }),
    fc.record({ id: fc.nat(4), a: again("value"), b: again("value") }, { requiredKeys: ["id"] }),
  ),
}));

// The change passes through JSON text before it is applied, as it would when it crosses.
test("the difference makes one value of any other, and is none only when both are the same", () => {
  fc.assert(
    fc.property(value, value, (before, after) => {
      const change = difference(before, after, keyOf);
      if (change === undefined) expect(before).toEqual(after);
      else expect(changed(before, JSON.parse(JSON.stringify(change)))).toEqual(after);
    }),
    { numRuns: 3000 },
  );
});

test("a field that has lost its value isn't taken for unchanged", () => {
  const change = difference({ target: 1 }, { target: undefined }, keyOf);
  expect(changed({ target: 1 }, change as never)).toEqual({ target: null });
});

test("items that moved cross as their places, and what didn't change stays the same object", () => {
  const [a, b, c, d] = ["a", "b", "c", "d"].map((id, n) => ({ id, n, all: ["much", "to", "say"] }));
  const change = difference([a, b, c], [d, b, { ...c, n: 9 }], keyOf);
  // The runs are pairs: -1,1 is one new item, and 1,2 is two old ones from place 1, b and c. The
  // new item crosses whole in a list of one, c only with its new `n`, and b not at all.
  expect(JSON.stringify(change)).toBe(`[[-1,1,1,2],{"0":[${JSON.stringify(d)}],"2":{"n":9}}]`);
  const before = [a, b, c];
  expect((changed(before, change as never) as unknown[])[1]).toBe(b);
});
