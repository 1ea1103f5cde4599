import { expect, test } from "vitest";
import { skillRow } from "../../../meter/test-rows";
import { mergeSkillRows, summonShareWords } from "./merged-skills";
import { BY_DAMAGE, type SkillColumn, type SkillSort, sortPressed, sortSkills } from "./skill-sort";

test("a skill's variants become one row that tells the summons' part", () => {
  const spirit = { bySummon: true, crit: 1 };
  const [own, summoned, ...others] = mergeSkillRows([
    skillRow(100_011, { ...spirit, hits: 3, damage: 30, minHit: 5, maxHit: 9 }),
    skillRow(11_010_000, { hits: 4, damage: 100 }),
    skillRow(100_015, { ...spirit, hits: 2, damage: 20, minHit: 2, maxHit: 8 }),
    skillRow(11_010_002, { ...spirit, hits: 1, damage: 1000 }),
  ]);
  expect(others).toEqual([]);
  expect(own).toMatchObject({ skill: 11_010_000, bySummon: false, hits: 5, summonHits: 1 });
  expect(own && summonShareWords(own)).toBe("1 of 5 hits · 1,000 damage");
  const sums = { skill: 100_010, bySummon: true, hits: 5, crit: 2, minHit: 2, maxHit: 9 };
  expect(summoned).toMatchObject({ ...sums, summonHits: 5, summonDamage: 50 });
  expect(summoned && summonShareWords(summoned)).toBeNull();
});

/** No table knows these. */
const NAMED = [
  skillRow(99_000_001, { name: "Bash", hits: 4, crit: 4, damage: 40 }),
  skillRow(99_000_002, { name: "Aura", damage: 90, ticks: 90 }),
  skillRow(99_000_003, { name: "Cut", hits: 4, crit: 1, damage: 60, ticks: 40 }),
  skillRow(99_000_004, { name: "Dart", hits: 4, crit: 1, damage: 70 }),
  skillRow(99_000_005, { name: "Echo", damage: 95, ticks: 95 }),
];

test.each<[SkillColumn, string, string]>([
  ["damage", "Echo Aura Dart Cut Bash", "Bash Cut Dart Aura Echo"],
  // Ticks are no hits.
  ["avg", "Dart Bash Cut Echo Aura", "Cut Bash Dart Echo Aura"],
  // Without hits there is no rate: last either way. Equals go by damage.
  ["crit", "Bash Dart Cut Echo Aura", "Dart Cut Bash Echo Aura"],
  ["name", "Echo Dart Cut Bash Aura", "Aura Bash Cut Dart Echo"],
])("by %s", (column, descending, ascending) => {
  const names = (direction: SkillSort["direction"]) =>
    sortSkills(NAMED, { column, direction }).map(row => row.name);
  expect(names("descending").join(" ")).toBe(descending);
  expect(names("ascending").join(" ")).toBe(ascending);
});

test("another column starts with its highest, names start with A", () => {
  const byHits = sortPressed(BY_DAMAGE, "hits");
  expect(byHits).toEqual({ column: "hits", direction: "descending" });
  expect(sortPressed(byHits, "hits").direction).toBe("ascending");
  expect(sortPressed(byHits, "name").direction).toBe("ascending");
});
