/*
 * Checks the filtering and sorting of quests by the order of the remaining ids, and the line that
 * describes a quest.
 */
import { expect, test } from "vitest";
import { filterQuests, QUEST_FILTER_DEFAULTS, type QuestFilters, questLine } from "./quest-filters";
import type { QuestRecord } from "./quests";

const quest = (id: string, order: number, part: Partial<QuestRecord> = {}): QuestRecord => ({
  id,
  name: "A Fence",
  level: 10,
  type: "hero",
  typeName: "Hero Quest",
  zone: "verteron",
  faction: "Elyos",
  area: "Orchards",
  chapter: 3,
  order,
  ...part,
});
const QUESTS = [
  quest("HQ2", 1),
  quest("HQ1", 2),
  quest("DQ3", 3, { level: null, zone: "altgard", type: "district", chapter: null, area: null }),
  quest("HQ4", 4, { name: "Wolves", level: 2 }),
];

// By level, the quest without one comes last, and equal levels keep their order. By name, equal
// names go by id. The words of "altgard fence" match in different fields, zone and name, and a
// single letter filters nothing.
test.each<[Partial<QuestFilters>, string]>([
  [{}, "HQ2 HQ1 DQ3 HQ4"],
  [{ sort: "level" }, "HQ4 HQ2 HQ1 DQ3"],
  [{ sort: "name" }, "DQ3 HQ1 HQ2 HQ4"],
  [{ query: "altgard fence" }, "DQ3"],
  [{ query: "hq" }, "HQ2 HQ1 HQ4"],
  [{ query: "x" }, "HQ2 HQ1 DQ3 HQ4"],
  [{ types: ["hero"], zones: ["altgard"] }, ""],
])("quests by %j", (part, ids) => {
  const shown = filterQuests(QUESTS, { ...QUEST_FILTER_DEFAULTS, ...part });
  expect(shown.map(({ id }) => id).join(" ")).toBe(ids);
});

test("a quest's line leaves out what it lacks", () => {
  // The slice takes HQ1 and DQ3. DQ3 has no chapter, and its typeName is still the default.
  expect(QUESTS.slice(1, 3).map(questLine)).toEqual([
    "Hero Quest\u00a0· Chapter 3\u00a0· Elyos",
    "Hero Quest\u00a0· Elyos",
  ]);
});
