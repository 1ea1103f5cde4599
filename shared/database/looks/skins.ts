/*
 * Filters and orders skins, and supplies the slot choices and words that go with them.
 * `filterSkins` hands the query and order to a shared `rowPicker` and adds its own test of kind,
 * slot and grade. The picker, `skinSlotGroups` and `countLooks` remember their work for a list, so
 * pass the same array again rather than a copy.
 */
import { remembered } from "../../remembered";
import { numberText } from "../../words/numbers";
import { allows, valueCounts } from "../list/choices";
import { compareText } from "../list/compare-text";
import type { ChoiceGroup } from "../list/level-bands";
import { rowPicker } from "../list/row-picker";
import { type GradeName, gradeRank } from "../words/grades";
import { joined } from "../words/words";
import { SKIN_KINDS, type SkinKind, type SkinRecord } from "./looks";

export interface SkinFilters {
  readonly query: string;
  readonly kinds: readonly SkinKind[];
  /** A slot's word, or "all". */
  readonly slot: string;
  readonly grades: readonly GradeName[];
  readonly sort: SkinSort;
}

export const SKIN_SORTS = { look: "Look", grade: "Grade", slot: "Slot" } as const;
export type SkinSort = keyof typeof SKIN_SORTS;

export const SKIN_FILTER_DEFAULTS: SkinFilters = {
  query: "",
  kinds: [],
  slot: "all",
  grades: [],
  sort: "look",
};

export const SKIN_KIND_LABELS: Readonly<Record<SkinKind, string>> = {
  armor: "Armour",
  weapon: "Weapons",
  accessory: "Accessories",
  costume: "Costume sets",
};

type Compare = (one: SkinRecord, other: SkinRecord) => number;

const bySlot: Compare = (a, b) => compareText(a.slot, b.slot);
/**
 * The id settles what look and slot leave equal, so two different skins never tie.
 */
const byLook: Compare = (a, b) => compareText(a.look, b.look) || bySlot(a, b) || a.id - b.id;

const pickSkins = rowPicker<SkinRecord, SkinSort>({
  // Ids are searched as ordinary texts, so a skin is found by the id of any of its copies, not
  // only by its first.
  texts: ({ name, look, slot, sources, ids }) => [name, look, slot, ...sources, ...ids.map(String)],
  orders: {
    look: byLook,
    grade: (a, b) => gradeRank(a.gradeName) - gradeRank(b.gradeName) || byLook(a, b),
    // `byLook` breaks the ties: Helms stand together, Adder before Wolf.
    slot: (a, b) => bySlot(a, b) || byLook(a, b),
  },
});

export function filterSkins(
  skins: readonly SkinRecord[],
  { query, kinds, slot, grades, sort }: SkinFilters,
): readonly SkinRecord[] {
  // An empty list of kinds or grades lets everything pass, as does the slot "all"; a skin has to
  // pass all three tests.
  return pickSkins(
    skins,
    { query, sort },
    skin =>
      allows(kinds, skin.kind) &&
      (slot === "all" || slot === skin.slot) &&
      allows(grades, skin.gradeName),
  );
}

/** The slots that can be picked, under their kinds. */
export const skinSlotGroups = remembered((skins: readonly SkinRecord[]): readonly ChoiceGroup[] => {
  // Skins of another kind answer null, which `valueCounts` skips. It puts the most frequent first,
  // hence the second sort by name.
  const groups = SKIN_KINDS.map(kind => ({
    label: SKIN_KIND_LABELS[kind],
    choices: valueCounts(skins, skin => (skin.kind === kind ? skin.slot : null))
      .toSorted((a, b) => compareText(a.value, b.value))
      .map(({ value, count }) => ({
        value,
        label: `${skinSlotText(value)} (${numberText(count)})`,
      })),
  }));
  // "all" has to match the word that `filterSkins` tests for. Kinds without any skin get no group.
  return [
    { choices: [{ value: "all", label: "Every slot" }] },
    ...groups.filter(({ choices }) => choices.length > 0),
  ];
});

/** The game's word for a whole costume says little by itself. */
export function skinSlotText(slot: string): string {
  // Only the shown text changes; filters still compare with "Set".
  return slot === "Set" ? "Costume set" : slot;
}

/** "Epic · Helm" */
export function skinLine({ gradeName, slot }: SkinRecord): string {
  return joined(gradeName, skinSlotText(slot));
}

/** The other pieces of its look. A costume and the armour of the same look are apart. */
export function sameLookPieces(
  skins: readonly SkinRecord[],
  { look, kind, id }: SkinRecord,
): readonly SkinRecord[] {
  return skins.filter(skin => skin.look === look && skin.kind === kind && skin.id !== id);
}

/**
 * A costume and armour of the same look count as one here.
 */
export const countLooks = remembered(
  (skins: readonly SkinRecord[]) => new Set(skins.map(({ look }) => look)).size,
);
