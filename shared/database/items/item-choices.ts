import { remembered } from "../../remembered";
import { compareText } from "../list/compare-text";
import { type Band, bandChoices, bandsByTens, type ChoiceGroup } from "../list/level-bands";
import {
  type ItemRecord,
  SLOT_GROUP_LABELS,
  SLOT_GROUPS,
  SOURCE_KINDS,
  type SourceKind,
} from "./items";

/** What the filters of items offer: whatever some item has. */

/** "g:weapon" means a whole group of slots, "w:Greatsword" one slot. */
export const slotChoices = remembered((items: readonly ItemRecord[]): readonly ChoiceGroup[] => {
  const words = new Map(SLOT_GROUPS.map(group => [group, new Set<string>()]));
  for (const { slot, slotWord } of items) words.get(slot)?.add(slotWord);
  const groups = SLOT_GROUPS.filter(group => words.get(group)?.size).map(group => {
    const label = SLOT_GROUP_LABELS[group];
    // What nobody wears has no word.
    const slots = [...(words.get(group) ?? [])].filter(Boolean).sort(compareText);
    return {
      label,
      choices: [
        { value: `g:${group}`, label: `All ${label.toLowerCase()}` },
        ...slots.map(word => ({ value: `w:${word}`, label: word })),
      ],
    };
  });
  return [{ choices: [{ value: "all", label: "Every slot" }] }, ...groups];
});

/** "lv:10-19" is the level that an item needs, "il:80-99" its own; "il:100-" has no end. */
export const levelChoices = remembered((items: readonly ItemRecord[]): readonly ChoiceGroup[] => {
  const needed = items.map(({ equipLevel }) => equipLevel);
  const own = items.map(({ itemLevel }) => itemLevel);
  return [
    { choices: [{ value: "all", label: "Any level" }] },
    { label: "Level needed", choices: bandChoices("lv", "Level", needed, bandsByTens) },
    { label: "Item level", choices: bandChoices("il", "Item level", own, itemLevelBands) },
  ];
});

function itemLevelBands(highest: number): readonly Band[] {
  const bands: Band[] = [];
  for (let from = 0; from <= highest; from += 20) {
    bands.push({ from, to: from + 19 >= highest ? Number.POSITIVE_INFINITY : from + 19 });
  }
  return bands;
}

/** What the cards call the sources of a kind; a name that several kinds share tells nothing of them. */
export const sourceNamesByKind = remembered(
  (items: readonly ItemRecord[]): ReadonlyMap<SourceKind, readonly string[]> => {
    const kindsOf = new Map<string, readonly SourceKind[]>();
    for (const { sources, sourceKinds } of items) {
      for (const source of sources) {
        const known = kindsOf.get(source);
        kindsOf.set(source, known?.filter(kind => sourceKinds.includes(kind)) ?? sourceKinds);
      }
    }
    const names = [...kindsOf.keys()].sort(compareText);
    return new Map(
      SOURCE_KINDS.map(kind => [kind, names.filter(name => kindsOf.get(name)?.join() === kind)]),
    );
  },
);
