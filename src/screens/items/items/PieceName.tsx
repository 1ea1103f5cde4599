import type { ItemRecord } from "../../../../shared/database/items/items";
import "./PieceName.css";

/**
 * The name of an item in a list. The pieces of a set begin alike and end with their slot, as "Star Dragon
 * Lord Greaves": where there is no room, the beginning gives way.
 */
export function PieceName({ item: { name, slotWord } }: { readonly item: ItemRecord }) {
  if (!slotWord || !name.endsWith(` ${slotWord}`)) return name;
  return (
    <span className="db-piece">
      <span className="cut">{name.slice(0, -slotWord.length)}</span>
      <span>{slotWord}</span>
    </span>
  );
}
