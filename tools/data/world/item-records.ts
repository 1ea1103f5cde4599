import type { ItemRecord } from "../../../shared/database/items/items";
import { SHOWN_GRADES } from "../../../shared/database/words/grades";
import type { Item } from "./item";
import { kindsOf, sourcesOf } from "./sources";
import { statsOf } from "./stats";

/** What the index and an item's official card both say of it. */
export function itemRecord(item: Item): ItemRecord {
  const { id, name, grade, type, category, slot, itemLevel, level, race, icon, set, gear } = item;
  const sources = sourcesOf(item);
  const extend = gear?.copy.has("extend") ?? false;
  const isBound = gear?.copy.has("bound") ?? false;
  const wielder = gear?.piece.wielder;
  return {
    id,
    name,
    grade,
    gradeName: SHOWN_GRADES[grade],
    type,
    category: extend ? `${category}(Extend)` : category,
    slotWord: gear || slot === "arcana" ? category : "",
    slot,
    extend,
    itemLevel,
    equipLevel: level,
    classes: wielder ? [wielder] : [],
    race,
    icon,
    mainStats: statsOf(item),
    subStatCount: gear?.grade.imprints ?? 0,
    magicStoneSlots: gear?.grade.manastones ?? 0,
    godStoneSlots: slot === "weapon" || slot === "armor" ? (gear?.grade.theostones ?? 0) : 0,
    tradable: !isBound,
    tradablePersonal: false,
    sources,
    sourceKinds: kindsOf(sources),
    maxEnchant: gear?.grade.enhancement ?? 0,
    maxExceed: gear?.grade.breakthrough ?? 0,
    set,
  };
}
