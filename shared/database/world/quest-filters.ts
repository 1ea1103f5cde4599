/*
 * Narrows a quest list by search text, zone and type, and puts it in one of three orders.
 * `filterQuests` hands its filters to a picker built once, and adds the test for zone and type.
 * The orders lean on one another: level falls back on story, story on name, and name on id.
 */
import { allows } from "../list/choices";
import { compareText } from "../list/compare-text";
import { rowPicker } from "../list/row-picker";
import { factionText } from "../words/factions";
import { joined } from "../words/words";
import { zoneName } from "../words/zone-names";
import type { QuestRecord, QuestType } from "./quests";

export interface QuestFilters {
  readonly query: string;
  readonly zones: readonly string[];
  readonly types: readonly QuestType[];
  readonly sort: QuestSort;
}

export const QUEST_SORTS = { story: "Story order", level: "Level", name: "Name" } as const;
export type QuestSort = keyof typeof QUEST_SORTS;

export const QUEST_FILTER_DEFAULTS: QuestFilters = {
  query: "",
  zones: [],
  types: [],
  sort: "story",
};

type Compare = (one: QuestRecord, other: QuestRecord) => number;

/**
 * The id parts quests that share a name, so their order doesn't hang on the list that came in.
 */
const byName: Compare = (a, b) => compareText(a.name, b.name) || compareText(a.id, b.id);
const byStory: Compare = (a, b) => a.order - b.order || byName(a, b);
/** Above every real level. */
const NO_LEVEL = 999;

const pickQuests = rowPicker<QuestRecord, QuestSort>({
  texts: ({ id, name, area, zone, typeName }) => [name, area, zoneName(zone), typeName, id],
  orders: {
    story: byStory,
    // A quest without a level counts as 999: against level 45 that gives 954, so it comes later.
    // Two without a level give 0 and fall to story order.
    level: (a, b) => (a.level ?? NO_LEVEL) - (b.level ?? NO_LEVEL) || byStory(a, b),
    name: byName,
  },
});

export function filterQuests(
  quests: readonly QuestRecord[],
  { query, zones, types, sort }: QuestFilters,
): readonly QuestRecord[] {
  return pickQuests(
    quests,
    { query, sort },
    quest => allows(zones, quest.zone) && allows(types, quest.type),
  );
}

/** "Hero Quest · Chapter 3 · Elyos" */
export function questLine({ typeName, chapter, faction }: QuestRecord): string {
  return joined(typeName, chapter !== null && `Chapter ${chapter}`, factionText(faction));
}
