/*
 * Gives the readers of questions good and bad input, mostly right at their limits, and expects a
 * cleaned copy or null.
 */
import { expect, test } from "vitest";
import { characterRef, itemQuery, playerName, searchQuery } from "./asks";

/**
 * Valid as it stands, so when a case changes one field and gets null, that field is the reason.
 */
const SEARCH = { region: "eu", serverId: null, keyword: "Mira", page: 1 };

// The first case also shows that an unknown field is dropped. Blanks around a keyword don't count
// towards its 40 characters.
test.each([
  ["a keyword is trimmed", { keyword: "  Mira\t", spare: 1 }, SEARCH],
  [
    "40 characters are enough",
    { keyword: ` ${"m".repeat(40)} ` },
    { ...SEARCH, keyword: "m".repeat(40) },
  ],
  ["41 are too many", { keyword: "m".repeat(41) }, null],
  ["blanks are no keyword", { keyword: "   " }, null],
  ["a server has four digits", { serverId: 1000 }, { ...SEARCH, serverId: 1000 }],
  ["the server must be said", { serverId: undefined }, null],
  ["a text is no server", { serverId: "1000" }, null],
  ["pages count from 1", { page: 0 }, null],
  ["and end at 500", { page: 501 }, null],
  ["half a page is none", { page: 1.5 }, null],
  ["a region is one of five", { region: "EU" }, null],
])("search: %s", (_, change, expected) => {
  expect(searchQuery({ ...SEARCH, ...change })).toEqual(expected);
});

// The id in `ref` has 16 characters, the fewest allowed. The line break at the end of a good id
// must make it fail too.
test("a character's id has the site's alphabet and length", () => {
  const ref = { region: "as", serverId: 9999, characterId: "aZ09_-+/=aZ09_-+" };
  expect(characterRef({ ...ref, name: "dropped" })).toEqual(ref);
  for (const characterId of ["a".repeat(15), "a".repeat(129), `${"a".repeat(16)}\n`, 7]) {
    expect(characterRef({ ...ref, characterId })).toBeNull();
  }
  expect(characterRef(null)).toBeNull();
});

// 99 and 999 are the highest values that pass.
test("an equipped item may have the id 0", () => {
  const item = { id: 0, enchant: 99, slotPos: 999 };
  expect(itemQuery(item)).toEqual(item);
  expect(itemQuery({ ...item, enchant: 100 })).toBeNull();
});

// One blank on each side of 38 letters makes 40, which passes. One blank more makes 41 and is
// refused, although the trimmed name is the same.
test("a player's name is measured before it is trimmed", () => {
  expect(playerName(` ${"m".repeat(38)} `)).toBe("m".repeat(38));
  expect(playerName(`  ${"m".repeat(38)} `)).toBeNull();
  expect(playerName("  ")).toBeNull();
});
