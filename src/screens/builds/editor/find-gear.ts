import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { type ItemRecord, isGear } from "../../../../shared/database/items/items";
import { remembered } from "../../../../shared/remembered";
import { foldText, holdsWords, placeOfName, searchWords } from "../../../../shared/search";

const MOST = 8;

/**
 * What the class can wear and the query names: one of each name and grade. What is called exactly so comes
 * first, then the highest item level.
 */
export function findGear(
  items: readonly ItemRecord[],
  { name }: Pick<ClassRecord, "name">,
  query: string,
): readonly ItemRecord[] {
  const words = searchWords(query);
  if (words.length === 0) return [];
  const found = new Map<string, { readonly item: ItemRecord; readonly isWhole: boolean }>();
  for (const { item, text } of gearOf(items)) {
    if (item.classes.length > 0 && !item.classes.includes(name)) continue;
    const look = `${item.grade} ${item.name}`;
    if (found.has(look) || !holdsWords(text, words)) continue;
    found.set(look, { item, isWhole: placeOfName(text, words) === 0 });
  }
  // Else eight earrings of a higher level could keep a ring out of the list whose whole name was typed.
  return [...found.values()]
    .sort((a, b) => Number(b.isWhole) - Number(a.isWhole))
    .slice(0, MOST)
    .map(({ item }) => item);
}

/** Sorted and folded once: every letter typed asks for it. */
const gearOf = remembered((items: readonly ItemRecord[]) =>
  items
    .filter(isGear)
    .sort((a, b) => b.itemLevel - a.itemLevel)
    .map(item => ({ item, text: foldText(item.name) })),
);
