/*
 * Checks the search and the wording of hall decorations on two records that differ in slot, stored
 * grade and faction.
 */
import { expect, test } from "vitest";
import { decorationWords, filterDecorations } from "./hall-decorations";
import type { HallDecoration } from "./legion";

const SANTRAS: HallDecoration = {
  name: "Colossus: Warden Santras",
  slot: "Colossus",
  grade: "Legend",
  faction: "Both",
  stats: ["Justice [Nezekan] +35"],
  from: ["Quests"],
  id: null,
};
/**
 * Stored as "Epic" where the other is stored as "Legend": both must read "Epic".
 */
const GUARD: HallDecoration = { ...SANTRAS, slot: "Statue", grade: "Epic", faction: "Elyos" };

test("decorations are searched by their stats, and keep the game's word for their grade", () => {
  // The query's words stand in another order and case than in the stat.
  const found = (query: string) => filterDecorations([SANTRAS, GUARD], query, ["Colossus"]);
  expect(found("[nezekan] justice")).toEqual([SANTRAS]);
  expect([SANTRAS, GUARD].map(decorationWords)).toEqual([
    "Epic\u00a0· Colossus\u00a0· Both factions",
    "Epic\u00a0· Statue\u00a0· Elyos",
  ]);
});
