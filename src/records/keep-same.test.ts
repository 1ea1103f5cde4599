/*
 * Pins down what `keepSame` hands back: the old objects wherever nothing differs, the new value
 * wherever something does.
 */
import { expect, test } from "vitest";
import { keepSame } from "./keep-same";

/**
 * A clone says the same but shares no object, so `toBe` passes only when the old one was handed
 * back.
 */
const copy = <Value>(value: Value): Value => structuredClone(value);

test("parts without news stay the same objects, wherever they lie", () => {
  const before = { pins: [{ id: 1 }, { id: 2 }], done: { a: 1 }, zone: "verteron" };
  expect(keepSame(before, copy(before))).toBe(before);
  const next = keepSame(before, {
    ...copy(before),
    pins: [{ id: 1 }, { id: 3 }],
    zone: "ishalgen",
  });
  expect(next).toEqual({ pins: [{ id: 1 }, { id: 3 }], done: { a: 1 }, zone: "ishalgen" });
  expect(next.done).toBe(before.done);
  expect(next.pins[0]).toBe(before.pins[0]);
});

test.each([
  ["a part more", { a: 1 }, { a: 1, b: 2 }],
  ["a part fewer", { a: 1, b: 2 }, { a: 1 }],
  ["another name for nothing", { a: undefined }, { b: undefined }],
  ["a list for a record", { 0: 1 }, [1]],
  ["nothing", { a: 1 }, null],
  ["another map", { a: new Map([[1, 1]]) }, { a: new Map([[1, 2]]) }],
])("%s is news", (_, before, next) => {
  // `toEqual` would take `{ a: undefined }` for `{ b: undefined }`; the strict form tells them
  // apart.
  expect(keepSame<unknown>(before, next)).toStrictEqual(next);
});
