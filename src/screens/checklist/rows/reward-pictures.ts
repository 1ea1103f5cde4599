import { rewardIconUrl, taskPictureUrl } from "../../../../shared/pictures";
import type { PhrasePictures } from "../../../controls/pictured-parts";

interface RewardPicture {
  readonly picture: string;
  /** The tasks whose rewards name it. */
  readonly tasks: readonly string[];
}

/** The rewards that get a picture in what a task gives. Null keeps a phrase plain for every task. */
export const REWARD_PICTURES: Readonly<Record<string, RewardPicture | null>> = {
  "Odyle Energy": {
    picture: taskPictureUrl("odyle-energy-morph.webp"),
    tasks: [
      "duty",
      "transcendence",
      "expedition-conquest",
      "expedition-exploration",
      "wind-breeze-special",
      "odyle-energy-morph",
    ],
  },
  "Abyss Points": {
    picture: rewardIconUrl("abyss-points.webp"),
    tasks: ["duty", "spacetime-rift", "command-quests", "arena-of-tactics", "abyss-time"],
  },
  "Enhance Stones": {
    picture: rewardIconUrl("enhance-stone.webp"),
    tasks: ["duty", "shugo-festival", "daily-dungeons", "command-quests", "morph-sealed-wings"],
  },
  "Centuryroot Tokens": {
    picture: rewardIconUrl("centuryroot-token.webp"),
    tasks: ["shugo-festival"],
  },
  "Soul Codex": {
    picture: rewardIconUrl("soul-codex.webp"),
    tasks: ["nightmare", "mileage-soul-codex"],
  },
  "Wisdom Stones": { picture: rewardIconUrl("wisdom-stone.webp"), tasks: ["nightmare"] },
  "Silver Medals of Merit": {
    picture: rewardIconUrl("silver-medal-of-merit.webp"),
    tasks: ["arena-of-tactics"],
  },
  "Resurrection Spiritstone (Season 1)": null,
};

export function rewardPicturesOf(task: string): PhrasePictures {
  return new Map(
    Object.entries(REWARD_PICTURES).flatMap(([words, reward]) =>
      !reward || reward.tasks.includes(task) ? [[words, reward?.picture ?? null] as const] : [],
    ),
  );
}
