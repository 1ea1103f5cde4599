/*
 * Orders, filters and describes the journal's achievements. journalRows puts the rows in the order
 * of their groups, while filterAchievements leaves the order it receives, so a list in journal
 * order has to be sorted before it is filtered.
 */
import { remembered } from "../../remembered";
import { numberText } from "../../words/numbers";
import { allows } from "../list/choices";
import { AS_THEY_COME, rowPicker } from "../list/row-picker";
import { type Faction, factionPasses } from "../words/factions";
import { countWord, joined } from "../words/words";
import type { AchievementRecord, AchievementsExtra } from "./achievements";

export interface AchievementFilters {
  readonly query: string;
  /** Names of the journal's sections. */
  readonly categories: readonly string[];
  readonly factions: readonly Faction[];
}

export const ACHIEVEMENT_FILTER_DEFAULTS: AchievementFilters = {
  query: "",
  categories: [],
  factions: [],
};

interface Journal {
  readonly rows: readonly AchievementRecord[];
  readonly extra?: AchievementsExtra;
}

/** The achievements in the order of the journal's groups. */
export const journalRows = remembered(({ rows, extra }: Journal): readonly AchievementRecord[] => {
  const groups = (extra?.sections ?? []).flatMap(section => section.groups);
  // Groups are numbered across all sections; if a name occurs twice, its later place counts.
  const places = new Map(groups.map(({ name }, place) => [name, place]));
  // An unlisted group goes behind all listed ones. Without `extra` every row gets place 0, and the
  // stable sort leaves them as they came.
  const placeOf = ({ group }: AchievementRecord) => places.get(group) ?? groups.length;
  return rows.toSorted((a, b) => placeOf(a) - placeOf(b));
});

const pickAchievements = rowPicker<AchievementRecord, "journal">({
  texts: ({ name, how, group, category, titleNames, rewards }) => [
    name,
    how,
    group,
    category,
    ...titleNames,
    ...rewards.map(reward => reward.name),
  ],
  orders: { journal: AS_THEY_COME },
});

export function filterAchievements(
  achievements: readonly AchievementRecord[],
  { query, categories, factions }: AchievementFilters,
): readonly AchievementRecord[] {
  // The query and both choices must all agree. An empty choice excludes nothing.
  return pickAchievements(
    achievements,
    { query, sort: "journal" },
    achievement =>
      allows(categories, achievement.category) && factionPasses(achievement.faction, factions),
  );
}

/** "Challenge · Field Boss · Elyos" */
export function achievementLine({ category, group, faction }: AchievementRecord): string {
  // For "Both" the last part is false, and joined leaves it out.
  return joined(category, group, faction !== "Both" && faction);
}

/** "3 tiers · 10,000": how many there are, and where they end. */
export function tiersSummary(tiers: readonly number[]): string {
  // Thresholds rise, so the last is the highest. It is compared with undefined because an empty
  // list has no last entry.
  const last = tiers.at(-1);
  return last === undefined
    ? "Once"
    : joined(countWord(tiers.length, "tier", "tiers"), numberText(last));
}
