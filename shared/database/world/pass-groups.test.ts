/*
 * Searches the track of the first pass in the real data file, so the expected counts depend on
 * that data.
 */
import { expect, test } from "vitest";
import passes from "#data/database/passes.json";
import type { DbChunks } from "../chunks";
import { groupPasses, passLevelText, searchPassTrack } from "./pass-groups";

const [first] = groupPasses((passes as DbChunks["passes"]).rows).passes;

test("a track is searched by its rewards and level numbers, not by the word for a level", () => {
  if (!first) throw new Error("No pass");
  const { pass, track } = first;
  const found = (query: string) =>
    searchPassTrack(track, query).map(level => passLevelText(level, pass));
  // The repeating row is found by its level number, 101, though it reads "Past 100".
  expect(found("101")).toEqual(["Past 100"]);
  expect(found("99")).toEqual(["Level 99"]);
  expect(found("past")).toEqual([]);
  // A single character does not narrow the search: all 101 rows stay.
  expect(found("1")).toHaveLength(101);
  const coins = found("pass shop coin");
  expect(coins.length).toBeGreaterThan(0);
  expect(coins.length).toBeLessThan(101);
  // From level to level, wherever among the rewards it stands.
  const stones = found("stone");
  expect(stones).toEqual(found("").filter(level => stones.includes(level)));
});
