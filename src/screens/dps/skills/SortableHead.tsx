import type { ReactNode } from "react";
import { HoverCard } from "../../../controls/HoverCard";

interface SortableHeadProps {
  readonly label: string;
  /** Null while the table is sorted by another column. */
  readonly sorted: "ascending" | "descending" | null;
  readonly onSort: () => void;
  /** Draws a hover card, for a column that a tooltip would not explain. */
  readonly card?: () => ReactNode;
}

/** A column's head in a `.table`; a press sorts by it. */
export function SortableHead({ label, sorted, onSort, card }: SortableHeadProps) {
  const button = (
    <button type="button" className="sort" onClick={onSort}>
      {label}
      {sorted && (
        <svg className="sort-arrow" viewBox="0 0 12 12" aria-hidden="true">
          <path d="M2.75 4.5 6 7.75 9.25 4.5" />
        </svg>
      )}
    </button>
  );
  return (
    <th aria-sort={sorted ?? undefined}>
      {card ? <HoverCard card={card}>{button}</HoverCard> : button}
    </th>
  );
}
