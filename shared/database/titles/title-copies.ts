import { grouped } from "../../grouped";
import { remembered } from "../../remembered";
import type { TitleRecord } from "./titles";

/** A title as the list shows it: the first copy speaks for all of them. */
export interface MergedTitle extends TitleRecord {
  /** Of a pair, the Elyos one first. */
  readonly copies: readonly TitleRecord[];
  /** In what they differ. */
  readonly differs: readonly TitleField[];
}

const TITLE_FIELDS = ["how", "equip", "collection"] as const;
export type TitleField = (typeof TITLE_FIELDS)[number];

/** One title for both factions, where the game keeps a copy for each. */
export const mergeTitleCopies = remembered(
  (rows: readonly TitleRecord[]): readonly MergedTitle[] => {
    const places = new Map(rows.map(({ id }, place) => [id, place]));
    const place = ({ id }: MergedTitle) => places.get(id) ?? 0;
    return [...grouped(rows, titleGroupKey).values()]
      .flatMap(pairTitleCopies)
      .map(mergeTitleGroup)
      .sort((one, other) => place(one) - place(other));
  },
);

/** Titles that don't share it are never one. */
function titleGroupKey({ name, category, kind, grade, visible }: TitleRecord): string {
  return JSON.stringify([name, category, kind, grade, visible]);
}

/** Tells which of these rows are copies of one title: first those with twin ids, then whoever is left. */
function pairTitleCopies(group: readonly TitleRecord[]): (readonly TitleRecord[])[] {
  const rows = group.toSorted((one, other) => one.id - other.id);
  const free = rows.filter(({ faction }) => faction === "Asmodian");
  const elyos = rows.filter(({ faction }) => faction === "Elyos");
  const twins = elyos.map(({ id }) => {
    const place = free.findIndex(other => titleTwinId(other.id) === titleTwinId(id));
    return place === -1 ? undefined : free.splice(place, 1)[0];
  });
  const pairs = elyos.map((row, place) => {
    const other = twins[place] ?? free.shift();
    return other ? [row, other] : [row];
  });
  const others = rows.filter(row => !elyos.includes(row) && row.faction !== "Asmodian");
  const sameOthers = grouped(others, ({ faction, how, equip, collection }) =>
    JSON.stringify([faction, how, equip, collection]),
  );
  return [...pairs, ...free.map(row => [row]), ...sameOthers.values()];
}

/** An Elyos title and its Asmodian copy share all digits but the first. */
function titleTwinId(id: number): number {
  return id % 10_000_000;
}

function mergeTitleGroup(copies: readonly TitleRecord[]): MergedTitle {
  const [first] = copies as readonly [TitleRecord];
  const isOneFaction = copies.every(({ faction }) => faction === first.faction);
  return {
    ...first,
    faction: isOneFaction ? first.faction : "Both",
    copies,
    differs: TITLE_FIELDS.filter(field => copies.some(copy => !sameTitleField(copy, first, field))),
  };
}

function sameTitleField(one: TitleRecord, other: TitleRecord, field: TitleField): boolean {
  return JSON.stringify(one[field]) === JSON.stringify(other[field]);
}
