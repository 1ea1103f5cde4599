import type { RewardRecord } from "../../../shared/database/world/rewards";

/** Figures of the different things that a section gives, each named once. */
export function rewardCounts(
  word: "item" | "reward",
  rewards: readonly RewardRecord[],
): Record<string, number> {
  const different = [...new Map(rewards.map(reward => [reward.name, reward])).values()];
  const having = (field: keyof RewardRecord) => different.filter(reward => reward[field]).length;
  return {
    [`${word}Names`]: different.length,
    [`${word}sWithItem`]: having("item"),
    [`${word}sWithId`]: having("id"),
    [`${word}sWithIcon`]: having("icon"),
    [`${word}sWithPicture`]: having("pic"),
    pictures: new Set(different.flatMap(({ pic }) => pic ?? [])).size,
  };
}
