import { allows } from "../list/choices";
import { compareText } from "../list/compare-text";
import { rowPicker } from "../list/row-picker";
import { dungeonGates, gateSummary } from "./dungeon-gates";
import { dungeonCategoryText, dungeonKindRank, dungeonKindText } from "./dungeon-words";
import type { DungeonKind, DungeonRecord } from "./dungeons";

export interface DungeonFilters {
  readonly query: string;
  readonly kinds: readonly DungeonKind[];
  /** Only those that ask for an item level. */
  readonly gated: boolean;
  /** Only those with a gate that is open to the player. */
  readonly open: boolean;
  /** Also those that aren't confirmed. */
  readonly unconfirmed: boolean;
  readonly sort: DungeonSort;
}

export const DUNGEON_SORTS = { gate: "Item level gate", name: "Name", kind: "Kind" } as const;
export type DungeonSort = keyof typeof DUNGEON_SORTS;

export const DUNGEON_FILTER_DEFAULTS: DungeonFilters = {
  query: "",
  kinds: [],
  gated: false,
  open: false,
  unconfirmed: true,
  sort: "gate",
};

type Compare = (one: DungeonRecord, other: DungeonRecord) => number;

const byName: Compare = (a, b) => compareText(a.name, b.name) || compareText(a.key, b.key);
const byKind: Compare = (a, b) => dungeonKindRank(a.kind) - dungeonKindRank(b.kind) || byName(a, b);
/** Without a gate it comes after all others. */
const gateOf = ({ itemLevel }: DungeonRecord) => itemLevel ?? Number.MAX_SAFE_INTEGER;

const pickDungeons = rowPicker<DungeonRecord, DungeonSort>({
  texts: ({ name, kind, category, bosses }) => [
    name,
    dungeonKindText(kind),
    dungeonCategoryText(category),
    ...bosses.map(boss => boss.name),
  ],
  orders: { gate: (a, b) => gateOf(a) - gateOf(b) || byKind(a, b), name: byName, kind: byKind },
});

export function filterDungeons(
  dungeons: readonly DungeonRecord[],
  { query, kinds, gated, open, unconfirmed, sort }: DungeonFilters,
  itemLevel: number | null,
  level: number | null = null,
): readonly DungeonRecord[] {
  const isOpen = (dungeon: DungeonRecord) =>
    gateSummary(dungeonGates(dungeon), itemLevel, level).open > 0;
  return pickDungeons(
    dungeons,
    { query, sort },
    dungeon =>
      allows(kinds, dungeon.kind) &&
      (!gated || dungeon.itemLevel !== null) &&
      (!open || isOpen(dungeon)) &&
      (unconfirmed || !dungeon.unconfirmed),
  );
}
