/*
 * Turns the world's achievements into the `achievements` chunk: one record each, with counts for
 * checking and extras that describe sections and seasons. `make` builds the records first and
 * derives the reward and title counts from them, so the numbers describe what is written. Rewards
 * come from the group's pay, scaled per achievement, plus the achievement's own extras, and both
 * pass through `rewardIn`. A reward without an id stops the run before the chunk is written.
 */
import type {
  AchievementRecord,
  AchievementReward,
  AchievementsExtra,
} from "../../../shared/database/world/achievements";
import { type Amount, readRows } from "../tables";
import { ACHIEVEMENTS, type Achievement, GROUPS } from "../world/achievements";
import { rewardOf } from "../world/rewards";
import { countedBy, writeChunk } from "./write-chunk";

const SEASONS = readRows(new URL("../world/achievements.md", import.meta.url), "Seasons", row => ({
  name: row.text("Season"),
  from: row.text("From"),
  to: row.text("To"),
}));

export function make(folder: string): void {
  const rows = ACHIEVEMENTS.map(recordOf);
  const rewards = rows.flatMap(({ rewards }) => rewards);
  const titleNames = rows.flatMap(({ titleNames }) => titleNames).length;
  // Names are made distinct within one achievement, since two titles may share a name.
  // `titleMissing` then compares names with names, not with title ids.
  const joined = ACHIEVEMENTS.flatMap(({ titles }) => [...new Set(titles.map(({ name }) => name))]);
  writeChunk(folder, "achievements", {
    counts: {
      groups: GROUPS.length,
      withHow: rows.length,
      withTiers: rows.filter(({ tiers }) => tiers.length > 0).length,
      withTitle: rows.filter(({ titleNames }) => titleNames.length > 0).length,
      tiers: rows.reduce((sum, { tiers }) => sum + Math.max(1, tiers.length), 0),
      titleNames,
      titleNamesJoined: joined.length,
      titleMissing: titleNames - joined.length,
      rewards: rewards.length,
      rewardsWithId: rewards.filter(({ id }) => id).length,
      rewardsInIndex: rewards.filter(({ item }) => item).length,
      rewardsWithIcon: rewards.filter(({ icon }) => icon).length,
      withNpcs: rows.filter(({ npcs }) => npcs).length,
      ...countedBy(rows, ({ faction }) => faction.toLowerCase()),
    },
    extra: { sections: sections(), seasons: seasons() },
    rows,
  });
}

function recordOf(achievement: Achievement): AchievementRecord {
  const { group, key, name, how, tiers, faction, titleNames, titles, bosses, worth, also } =
    achievement;
  // An achievement without tiers is still reached once, so it counts as one step; the `tiers`
  // count in `make` follows the same rule.
  const steps = Math.max(1, tiers.length);
  // Rounding comes before the multiplication, so each step pays a round sum. With three tiers, a
  // count of 1250 and a worth of 1, a step pays 1300 and the record says 3900.
  const paid = group.pays.map(({ count, name }) => ({
    name,
    count: steps * evenly(count * worth),
  }));
  // A section that shares its name with no season leaves `season` out of the record.
  const season = SEASONS.find(({ name }) => name === group.section)?.name;
  return {
    key,
    name,
    category: group.section,
    group: group.name,
    how,
    tiers,
    faction,
    rewards: [...paid, ...also].map(rewardIn),
    titleNames,
    titles: titles.map(({ id }) => id),
    ...(bosses.length > 0 ? { npcs: bosses.map(({ id }) => id) } : {}),
    ...(group.unconfirmed ? { unconfirmed: group.unconfirmed } : {}),
    ...(season ? { season } : {}),
  };
}

/** Kina by the hundred, and whole stones, at least one. */
function evenly(count: number): number {
  return count >= 500 ? Math.round(count / 100) * 100 : Math.max(1, Math.round(count));
}

function rewardIn(amount: Amount): AchievementReward {
  const { id, ...reward } = rewardOf(amount);
  if (!id) throw new Error(`The journal pays ${amount.name}, which has no id`);
  return { ...reward, id };
}

function sections(): AchievementsExtra["sections"] {
  return [...new Set(GROUPS.map(({ section }) => section))].map(name => ({
    name,
    groups: GROUPS.filter(({ section }) => section === name).map(group => {
      // Matched by the group object itself, so groups that share a name keep separate numbers.
      const own = ACHIEVEMENTS.filter(achievement => achievement.group === group);
      return {
        name: group.name,
        key: group.key,
        rows: own.length,
        titles: own.flatMap(({ titleNames }) => titleNames).length,
      };
    }),
  }));
}

function seasons(): AchievementsExtra["seasons"] {
  return Object.fromEntries(SEASONS.map(({ name, from, to }) => [name, { from, to }]));
}
