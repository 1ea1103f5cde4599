import { hasDrops, type MonsterDrops } from "../drops/monster-drops";
import { compareText } from "../list/compare-text";
import { rowPicker } from "../list/row-picker";
import type { NpcCategory, NpcRecord } from "./npcs";

export interface NpcFilters {
  readonly query: string;
  readonly marks: readonly NpcMark[];
  /** "Field" are the field bosses, whatever they belong to. */
  readonly category: "all" | "Field" | NpcCategory;
  /** Training dummies show too. */
  readonly dummies: boolean;
  readonly sort: NpcSort;
}

export const NPC_FILTER_DEFAULTS: NpcFilters = {
  query: "",
  marks: [],
  category: "all",
  dummies: false,
  sort: "name",
};

/** What an NPC can have; all but the drops stand in its record. */
export const NPC_MARKS = {
  boss: "Bosses",
  field: "Field bosses",
  drops: "Known drops",
  pet: "Gives a pet",
  map: "On the map",
  unconfirmed: "Not confirmed on Global",
} as const;
export type NpcMark = keyof typeof NPC_MARKS;

export const NPC_SORTS = { name: "Name", level: "Level", id: "Id" } as const;
export type NpcSort = keyof typeof NPC_SORTS;

const byName = (a: NpcRecord, b: NpcRecord) => compareText(a.name, b.name) || a.id - b.id;

const pickNpcs = rowPicker<NpcRecord, NpcSort>({
  texts: ({ name, field, category }) => [name, field?.title, category],
  ids: ({ id }) => [id],
  search: { ids: "only" },
  orders: {
    name: byName,
    level: (a, b) => (b.level ?? -1) - (a.level ?? -1) || byName(a, b),
    id: (a, b) => a.id - b.id,
  },
});

/** `drops` are null while nobody knows them: then nothing has the mark of known drops. */
export function filterNpcs(
  npcs: readonly NpcRecord[],
  { query, marks, category, dummies, sort }: NpcFilters,
  drops: MonsterDrops | null,
): readonly NpcRecord[] {
  return pickNpcs(
    npcs,
    { query, sort },
    npc =>
      (dummies || !npc.dummy) &&
      (category === "all" || (category === "Field" ? !!npc.field : npc.category === category)) &&
      marks.every(mark => hasMark(npc, mark, drops)),
  );
}

function hasMark(npc: NpcRecord, mark: NpcMark, drops: MonsterDrops | null): boolean {
  return mark === "drops" ? hasDrops(drops, npc) : npc[mark] !== undefined;
}
