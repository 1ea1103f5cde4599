/*
 * Checks the ways to a class, by stream id, display name and board id, and the order and size of
 * the shipped catalog.
 */
import { expect, test } from "vitest";
import { catalogWithItems, classOfBoard } from "./builds";
import { BUILDS_CATALOG } from "./builds-catalog";
import { classColour, classKeyOf, className } from "./classes";

// The ids probe the edges of the ranges: 4 lies just below the lowest, 5 to 8, while 36 ends the
// Chanter's 33 to 36 and 37 is past them all.
test.each([
  [null, null],
  [4, null],
  [13, "Ranger"],
  [21, "Spiritmaster"],
  [36, "Chanter"],
  [37, null],
])("class id %s of the stream is %s", (id, name) => {
  expect(className(id)).toBe(name);
});

test("a class is found by the name that players know", () => {
  expect(classKeyOf("Spiritmaster")).toBe("elementalist");
  expect(classKeyOf("Elementalist")).toBeNull();
  expect(classColour("Spiritmaster").colour).toBe("--color-class-spiritmaster");
  // Names are compared with the list, so a word that every plain object inherits finds no class.
  expect(classColour("toString").colour).toBe("--color-text-muted");
});

test("the catalog files every class's skills and boards in the fixed order", () => {
  const classes = [...BUILDS_CATALOG.classes.values()];
  expect(classes.map(({ key }) => key)).toEqual([
    "gladiator",
    "templar",
    "assassin",
    "ranger",
    "sorcerer",
    "elementalist",
    "cleric",
    "chanter",
  ]);
  for (const { skills, boards } of classes) expect([skills.size, boards.size]).toEqual([35, 6]);
  // The Ranger's class id is 4, so slot 1 gives (4 - 1) * 10 + 1 = 31.
  expect([...(BUILDS_CATALOG.classes.get("ranger")?.boards.keys() ?? [])][0]).toBe(31);
  // Learnt first, although its id comes second.
  expect([...(BUILDS_CATALOG.classes.get("gladiator")?.skills.keys() ?? [])][0]).toBe(11_020_000);
});

test("a board tells its class", () => {
  // Class 2 holds boards 11 to 16, so 17 belongs to nobody.
  expect(classOfBoard(BUILDS_CATALOG, 15)?.name).toBe("Gladiator");
  expect(classOfBoard(BUILDS_CATALOG, 17)).toBeNull();
  const withItems = catalogWithItems(BUILDS_CATALOG, id => id === 1);
  expect(withItems.classes).toBe(BUILDS_CATALOG.classes);
  expect(withItems.item?.(2)).toBe(false);
});
