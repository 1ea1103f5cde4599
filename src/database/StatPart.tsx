import type { StatFact } from "../../shared/database/items/item-facts";
import { CardPart, FactRows } from "./CardParts";

interface StatPartProps {
  readonly title: string;
  /** `statFacts` makes them. */
  readonly stats: readonly StatFact[];
}

/** The stats of an item on its card, each with what the enhancement adds. */
export function StatPart({ title, stats }: StatPartProps) {
  if (stats.length === 0) return null;
  return (
    <CardPart title={title}>
      <FactRows
        rows={stats.map(({ name, value, extra }) => [
          name,
          <>
            {value}
            {extra && <i> (+{extra})</i>}
          </>,
        ])}
      />
    </CardPart>
  );
}
