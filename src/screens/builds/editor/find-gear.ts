import type { ClassRecord } from "../../../../shared/catalog/class-records";
import type { ItemRecord } from "../../../../shared/database/items/items";
import { remembered } from "../../../../shared/remembered";
import { queryWords } from "../build-list";

const MOST = 8;

/** What the class can wear and the query names, the highest item level first: one of each name and grade. */
export function findGear(
  items: readonly ItemRecord[],
  { name }: Pick<ClassRecord, "name">,
  query: string,
): ItemRecord[] {
  const words = queryWords(query);
  const found = new Map<string, ItemRecord>();
  if (words.length === 0) return [];
  for (const item of gearOf(items)) {
    if (found.size === MOST) break;
    if (item.classes.length > 0 && !item.classes.includes(name)) continue;
    const text = item.name.toLowerCase();
    const look = `${item.grade} ${item.name}`;
    if (!found.has(look) && words.every(word => text.includes(word))) found.set(look, item);
  }
  return [...found.values()];
}

/** Sorted once: every letter typed asks for it. */
const gearOf = remembered((items: readonly ItemRecord[]) =>
  items.filter(({ type }) => type === "Equip").sort((a, b) => b.itemLevel - a.itemLevel),
);
