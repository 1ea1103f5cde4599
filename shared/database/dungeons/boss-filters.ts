import { compareText } from "../list/compare-text";
import { rowPicker } from "../list/row-picker";
import { searchFor, searchTexts } from "../list/search";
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
  const search = searchFor(query);
  return pickBosses(
    bosses,
    "level",
    (boss, texts) => !(confirmedOnly && boss.unconfirmed) && search(texts),
  );
}

/** A search finds whole towers, by what is left of their tiers. */
export function filterAwakening(
  towers: readonly AwakeningTower[],
  { query, confirmedOnly }: BossFilters,
): readonly AwakeningTower[] {
  const search = searchFor(query);
  return towers
    .map(({ tower, tiers }) => ({
      tower,
      tiers: tiers.filter(tier => !(confirmedOnly && tier.unconfirmed)),
    }))
    .filter(({ tower, tiers }) => {
      const words = tiers.flatMap(({ difficulty, bosses }) => [
        difficulty,
        ...bosses.map(({ name }) => name),
      ]);
      return tiers.length > 0 && search(searchTexts([tower, ...words]));
    });
}

/** Each name once, the easiest tier's first. */
export function towerBossNames({ tiers }: AwakeningTower): readonly string[] {
  return [...new Set(tiers.flatMap(({ bosses }) => bosses.map(({ name }) => name)))];
}
