import { expect, test } from "vitest";
import { filterAwakening, filterNightmare } from "./boss-filters";
import type { AwakeningTower, NightmareBoss } from "./bosses";

const boss = (name: string, id: number, part: Partial<NightmareBoss> = {}): NightmareBoss => ({
  ...{ name, ids: [id, id + 1], dungeon: 1, zone: null, level: null, pic: null },
  ...{ monsterIcon: null, ...part },
});
const BOSSES = [
  boss("Unseen", 2980030, { level: 45, unconfirmed: "not on the list" }),
  boss("Bride", 2980010),
  boss("Axeman", 2980020),
  boss("Sura", 2980000, { zone: "Root Cellar", level: 55 }),
];

test.each([
  ["", false, "Sura Axeman Bride Unseen"],
  ["x", true, "Sura Axeman Bride"],
  ["2980031", false, "Unseen"],
  ["cellar sura", false, "Sura"],
])("Nightmare: %j, confirmed only: %s", (query, confirmedOnly, names) => {
  const found = filterNightmare(BOSSES, { query, confirmedOnly });
  expect(found.map(({ name }) => name).join(" ")).toBe(names);
});

const TOWERS: readonly AwakeningTower[] = [
  {
    tower: "Altar",
    tiers: [
      { id: 1, difficulty: "Easy", bosses: [{ id: 1, name: "Aumery" }] },
      { id: 2, difficulty: "Hell", bosses: [], unconfirmed: "not shown" },
    ],
  },
  { tower: "Vault", tiers: [{ id: 3, difficulty: "Hell", bosses: [], unconfirmed: "not shown" }] },
];

test.each([
  ["", false, "Altar 2, Vault 1"],
  ["hell aumery", false, "Altar 2"],
  ["", true, "Altar 1"],
  ["hell", true, ""],
])("Awakening: %j, confirmed only: %s", (query, confirmedOnly, towers) => {
  const found = filterAwakening(TOWERS, { query, confirmedOnly });
  expect(found.map(({ tower, tiers }) => `${tower} ${tiers.length}`).join(", ")).toBe(towers);
});
