import type { DropSource } from "../../../../shared/database/drops/drops";
import { dropKey } from "../../../../shared/database/drops/drops-index";
import { numberText } from "../../../../shared/words/numbers";
import { CardPart } from "../../../database/CardParts";
import { DropList } from "./DropList";
import { DropTag } from "./DropTag";

interface DropsFromProps {
  readonly drops: readonly DropSource[];
  /** How many have a tag; a card beside others shows 4. */
  readonly max?: number;
  /** Every one in a list of its own, for a drawer. */
  readonly list?: boolean;
}

/** The part of an item's card that says who drops it. */
export function DropsFrom({ drops, max = 8, list = false }: DropsFromProps) {
  if (drops.length === 0) return null;
  if (list) {
    return (
      <CardPart title={`Drops from · ${numberText(drops.length)}`}>
        <DropList drops={drops} />
      </CardPart>
    );
  }
  return (
    <CardPart title="Drops from">
      <div className="db-pills">
        {drops.slice(0, max).map(drop => (
          <DropTag key={dropKey(drop)} drop={drop} still />
        ))}
      </div>
      {drops.length > max && <p className="db-muted">and {numberText(drops.length - max)} more</p>}
    </CardPart>
  );
}
