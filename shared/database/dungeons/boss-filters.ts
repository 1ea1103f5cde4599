import { remembered } from "../../remembered";
import { compareText } from "../list/compare-text";
import { AS_THEY_COME, rowPicker } from "../list/row-picker";
import type { AwakeningTower, NightmareBoss } from "./bosses";

/** Of the Nightmare's bosses and of the Awakening towers alike. */
export interface BossFilters {
  readonly query: string;
  /** Without what Global hasn't shown. */
  readonly confirmedOnly: boolean;
}

export const BOSS_FILTER_DEFAULTS: BossFilters = { query: "", confirmedOnly: false };

/** Above every level: bosses of which none is known come last. */
const NO_LEVEL = 999;

const pickBosses = rowPicker<NightmareBoss, "level">({
  texts: ({ name, zone, ids }) => [name, zone, ...ids.map(String)],
  orders: {
    level: (a, b) =>
      Number(Boolean(a.unconfirmed)) - Number(Boolean(b.unconfirmed)) ||
      (a.level ?? NO_LEVEL) - (b.level ?? NO_LEVEL) ||
      compareText(a.name, b.name),
  },
});

export function filterNightmare(
  bosses: readonly NightmareBoss[],
  { query, confirmedOnly }: BossFilters,
): readonly NightmareBoss[] {
  return pickBosses(bosses, { query, sort: "level" }, boss => !(confirmedOnly && boss.unconfirmed));
}

const pickTowers = rowPicker<AwakeningTower, "listed">({
  texts: ({ tower, tiers }) => [
    tower,
    ...tiers.flatMap(({ difficulty, bosses }) => [difficulty, ...bosses.map(({ name }) => name)]),
  ],
  orders: { listed: AS_THEY_COME },
});

const confirmedTowers = remembered((towers: readonly AwakeningTower[]) =>
  towers
    .map(({ tower, tiers }) => ({ tower, tiers: tiers.filter(tier => !tier.unconfirmed) }))
    .filter(({ tiers }) => tiers.length > 0),
);

/** A search finds whole towers, by what is left of their tiers. */
export function filterAwakening(
  towers: readonly AwakeningTower[],
  { query, confirmedOnly }: BossFilters,
): readonly AwakeningTower[] {
  return pickTowers(confirmedOnly ? confirmedTowers(towers) : towers, { query, sort: "listed" });
}

/** Each name once, the easiest tier's first. */
export function towerBossNames({ tiers }: AwakeningTower): readonly string[] {
  return [...new Set(tiers.flatMap(({ bosses }) => bosses.map(({ name }) => name)))];
}
