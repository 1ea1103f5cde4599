import { rewardIconUrl } from "../../../shared/pictures";
import type { PhrasePictures } from "../../controls/pictured-parts";

interface RewardIcon {
  readonly file: string;
  /** The timers whose lines name this reward. */
  readonly timers: readonly string[];
}

/**
 * The phrases that get an icon in what the schedule says about a timer. Null keeps a phrase plain
 * for every timer, and with it the shorter phrases inside.
 */
const REWARD_ICONS: Readonly<Record<string, RewardIcon | null>> = {
  helm: { file: "210330062.webp", timers: ["watcher-kaira"] },
  pauldrons: { file: "210430062.webp", timers: ["watcher-kaira"] },
  greaves: { file: "210230062.webp", timers: ["watcher-kaira"] },
  gloves: { file: "210530062.webp", timers: ["watcher-kaira"] },
  boots: { file: "210630062.webp", timers: ["watcher-kaira"] },
  cloak: { file: "210730062.webp", timers: ["watcher-kaira"] },
  necklace: { file: "310130064.webp", timers: ["watcher-kaira"] },
  earrings: { file: "310230066.webp", timers: ["watcher-kaira"] },
  ring: { file: "310330066.webp", timers: ["watcher-kaira"] },
  "Kaira Breastplate": { file: "210130063.webp", timers: ["watcher-kaira"] },
  "Proof of Hero (Kaira)": { file: "proof-of-hero-kaira.webp", timers: ["watcher-kaira"] },
  "Abyss Points": {
    file: "abyss-points.webp",
    timers: [
      "watcher-kaira",
      "guardian-nahma",
      "siege-bosses",
      "artifact-siege",
      "spacetime-rift",
      "arena-of-tactics",
      "daily-reset",
      "halloween-event",
      "ludra-check-in",
    ],
  },
  greatsword: { file: "110130012.webp", timers: ["guardian-nahma"] },
  "Refining Stone": { file: "610530001.webp", timers: ["guardian-nahma"] },
  "Proof of Hero (Nahma)": { file: "proof-of-hero-nahma.webp", timers: ["guardian-nahma"] },
  "Centuryroot Tokens": {
    file: "centuryroot-token.webp",
    timers: ["shugo-festival", "ludra-check-in"],
  },
  "Enhance Stones": { file: "enhance-stone.webp", timers: ["shugo-festival"] },
  "Shugo Festival key": { file: "503700035.webp", timers: ["shugo-festival"] },
  "Shugo Festival keys": { file: "503700035.webp", timers: ["daily-reset", "halloween-event"] },
  "Soul Codex": { file: "soul-codex.webp", timers: ["shugo-festival"] },
  "Resurrection Spiritstone": {
    file: "532760001.webp",
    timers: ["shugo-festival", "halloween-event"],
  },
  "Wisdom Stones": { file: "wisdom-stone.webp", timers: ["shugo-festival"] },
  "Daevanion Crystals": { file: "daevanion-crystal.webp", timers: ["shugo-festival"] },
  "Dimensional Merit Chest": { file: "533700303.webp", timers: ["siege-bosses"] },
  "Potential Stone: Abyss": { file: "537030001.webp", timers: ["siege-bosses"] },
  "Silver Medal of Merit": {
    file: "silver-medal-of-merit.webp",
    timers: ["artifact-siege", "arena-of-tactics"],
  },
  "Silver Medals of Merit": { file: "silver-medal-of-merit.webp", timers: ["arena-of-tactics"] },
  Kina: { file: "kina.webp", timers: ["black-cloud-merchant"] },
  "Spacetime Rift Duration Tickets": {
    file: "spacetime-rift-duration-ticket.webp",
    timers: ["spacetime-rift"],
  },
  "Advanced Dimensional Merit Chest": null,
  "bound Kina": null,
};

/** The pictures for what is said about a timer. */
export function rewardIconsOf(timerId: string): PhrasePictures {
  return new Map(
    Object.entries(REWARD_ICONS).flatMap(([phrase, icon]) =>
      !icon || icon.timers.includes(timerId)
        ? [[phrase, icon && rewardIconUrl(icon.file)] as const]
        : [],
    ),
  );
}
