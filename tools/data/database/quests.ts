import type { QuestChapter, QuestRecord } from "../../../shared/database/world/quests";
import { grouped } from "../../../shared/grouped";
import { QUESTS, type Quest, storyOrder } from "../world/quests";
import { factionOf } from "../world/zones";
import { countedBy, writeChunk } from "./write-chunk";

const TYPES = [
  { type: "hero", word: "Hero Quest" },
  { type: "district", word: "Regional Quest" },
] as const;

export function make(folder: string): void {
  const chapters = chaptersOf(QUESTS);
  writeChunk(folder, "quests", {
    counts: {
      ...countedBy(QUESTS, ({ type }) => type),
      linkedToMap: QUESTS.length,
      chapters: chapters.length,
    },
    extra: { types: TYPES, chapters },
    rows: QUESTS.map(recordOf),
  });
}

function recordOf(quest: Quest): QuestRecord {
  const { zone, name: area } = quest.area;
  return {
    id: quest.key,
    name: quest.name,
    level: quest.level,
    type: quest.type,
    typeName: TYPES.find(({ type }) => type === quest.type)?.word ?? "",
    zone,
    faction: factionOf(zone) ?? "Both",
    area,
    chapter: quest.chapter,
    order: storyOrder(quest),
    map: { zone, row: quest.marker },
  };
}

function chaptersOf(quests: readonly Quest[]): QuestChapter[] {
  const ofStory = quests.filter(({ chapter }) => chapter !== null);
  const chapters = grouped(ofStory, ({ area, chapter }) => `${area.zone} ${chapter}`);
  return [...chapters.values()].map(quests => {
    const levels = quests.map(({ level }) => level);
    return {
      zone: quests[0].area.zone as QuestChapter["zone"],
      chapter: quests[0].chapter as number,
      quests: quests.length,
      levels: [Math.min(...levels), Math.max(...levels)],
      areas: [...new Set(quests.map(({ area }) => area.name))],
    };
  });
}
