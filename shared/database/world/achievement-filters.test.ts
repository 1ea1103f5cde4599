/*
 * Runs three small achievements through the filter and compares the keys that remain, in order,
 * which also shows that filtering keeps the order given.
 */
import { expect, test } from "vitest";
import {
  ACHIEVEMENT_FILTER_DEFAULTS,
  type AchievementFilters,
  filterAchievements,
} from "./achievement-filters";
import type { AchievementRecord } from "./achievements";

const achievement = (key: string, part: Partial<AchievementRecord>): AchievementRecord => ({
  key,
  name: "First Steps",
  category: "Challenge",
  group: "Field Boss",
  how: "Fell a field boss",
  tiers: [],
  faction: "Both",
  rewards: [],
  titleNames: [],
  titles: [],
  ...part,
});
const ACHIEVEMENTS = [
  achievement("boss", {}),
  achievement("elyos", { faction: "Elyos", titleNames: ["Wolf Hunter"] }),
  achievement("craft", { category: "Life", how: "Craft a sword" }),
];

// Empty choices let everything pass. "wolf" stands in a title name alone, so that case proves
// titles are searched. Choosing Asmodian drops the Elyos row but keeps those for both.
test.each<[Partial<AchievementFilters>, string]>([
  [{}, "boss elyos craft"],
  [{ categories: ["Life"] }, "craft"],
  [{ categories: ["Challenge"], query: "wolf" }, "elyos"],
  [{ factions: ["Asmodian"] }, "boss craft"],
])("achievements by %j", (part, keys) => {
  const shown = filterAchievements(ACHIEVEMENTS, { ...ACHIEVEMENT_FILTER_DEFAULTS, ...part });
  expect(shown.map(({ key }) => key).join(" ")).toBe(keys);
});
