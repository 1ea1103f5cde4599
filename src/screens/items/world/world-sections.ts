import type { ComponentType } from "react";
import { joined } from "../../../../shared/database/words/words";
import { eventPictureUrl, mapIconUrl, rewardIconUrl } from "../../../../shared/pictures";
import type { SectionProps } from "../section-props";
import { AchievementsSection } from "./AchievementsSection";
import { LegionSection } from "./LegionSection";
import { LoreSection } from "./LoreSection";
import { PassesSection } from "./PassesSection";
import { QuestsSection } from "./QuestsSection";
import { ShopsSection } from "./ShopsSection";

interface WorldSection {
  readonly label: string;
  readonly about: string;
  readonly picture: string;
  /** Where its facts come from. */
  readonly credit: string;
  readonly view: ComponentType<SectionProps>;
}

const QUESTS_CREDIT = "Quests: the community’s open map data, under its non-commercial licence";

/** In the order of the page. */
export const WORLD_SECTIONS = {
  quests: {
    label: "Quests",
    about:
      "The hero and regional quests of Poeta, Verteron, Ishalgen and Altgard, each with its place on the map",
    picture: mapIconUrl("quest-hero.webp"),
    credit: QUESTS_CREDIT,
    view: QuestsSection,
  },
  achievements: {
    label: "Achievements",
    about: "The journal: how each is earned, its tiers, what it pays and the titles it gives",
    picture: rewardIconUrl("proof-of-hero-kaira.webp"),
    credit: "Achievements as the community reads the Global client",
    view: AchievementsSection,
  },
  shops: {
    label: "Shops",
    about: "The NPC and exchange shops, item by item, and the in-game shop’s products",
    picture: rewardIconUrl("kina.webp"),
    credit:
      "Shops as the community reads the Global client, the in-game shop from NC’s product notices",
    view: ShopsSection,
  },
  legion: {
    label: "Legion levels",
    about: "The twenty levels and their perks, the Halls and every decoration",
    picture: mapIconUrl("stronghold.webp"),
    credit: "Legion levels as the community reads the Global client",
    view: LegionSection,
  },
  passes: {
    label: "Passes & Attendance",
    about:
      "Both Daeva Passes level by level, where Pass EXP comes from, the attendance logs day by day",
    picture: eventPictureUrl("pass-faction"),
    credit: "Passes & Attendance from NC’s notices",
    view: PassesSection,
  },
  lore: {
    label: "Lore",
    about: "The world’s story and places in our own words, and the index of the lore notes",
    picture: rewardIconUrl("soul-codex.webp"),
    credit:
      "Lore from NC’s About page in our own words, the notes’ index as the community reads it",
    view: LoreSection,
  },
} as const satisfies Readonly<Record<string, WorldSection>>;
export type WorldSectionId = keyof typeof WORLD_SECTIONS;

export const WORLD_SECTION_IDS = Object.keys(WORLD_SECTIONS) as readonly WorldSectionId[];

/** Where the facts of the open sections come from; while none is open, those of all. */
export function worldCredit(open: readonly WorldSectionId[]): string {
  const credits = WORLD_SECTION_IDS.filter(id => open.includes(id)).map(
    id => WORLD_SECTIONS[id].credit,
  );
  return joined(...(credits.length > 0 ? credits : ALL_CREDITS));
}

const ALL_CREDITS = [
  QUESTS_CREDIT,
  "Passes, the in-game shop and Lore from NC’s notices and About page",
  "Achievements, Shops, Legion levels and the lore index as the community reads the Global client",
];
