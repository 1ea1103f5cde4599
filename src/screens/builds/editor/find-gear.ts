import type { ClassRecord } from "../../../../shared/catalog/class-records";
import { type ItemRecord, isGear } from "../../../../shared/database/items/items";
import { remembered } from "../../../../shared/remembered";
import { foldText, holdsWords, namedFirst, searchWords } from "../../../../shared/search";

const MOST = 8;

/** What the class can wear and the query names, the highest item level first: one of each name and grade. */
export function findGear(
  items: readonly ItemRecord[],
  { name }: Pick<ClassRecord, "name">,
  query: string,
): readonly ItemRecord[] {
  const words = searchWords(query);
  if (words.length === 0) return [];
  const found = new Map<string, ItemRecord>();
  for (const { item, text } of gearOf(items)) {
    if (item.classes.length > 0 && !item.classes.includes(name)) continue;
    const look = `${item.grade} ${item.name}`;
    if (!found.has(look) && holdsWords(text, words)) found.set(look, item);
  }
  // Else eight pieces of a higher level could keep a ring out of the list whose whole name was typed.
  return namedFirst([...found.values()], query, item => item.name).slice(0, MOST);
}

/** Sorted and folded once: every letter typed asks for it. */
const gearOf = remembered((items: readonly ItemRecord[]) =>
  items
    .filter(isGear)
    .sort((a, b) => b.itemLevel - a.itemLevel)
    .map(item => ({ item, text: foldText(item.name) })),
);
