import { dropTagText } from "../../../../shared/database/drops/drop-words";
import type { DropSource } from "../../../../shared/database/drops/drops";
import { dropKey } from "../../../../shared/database/drops/drops-index";
import { cardSource } from "../../../../shared/database/words/source-note";
import { numberText } from "../../../../shared/words/numbers";
import { CardHint, CardPart } from "../../../database/CardParts";
import { CardStop } from "../kit/CardStop";
import { DropBubble } from "./DropBubble";
import { DropTag } from "./DropTag";
import { FittedRow } from "./FittedRow";

interface DropTagRowProps {
  readonly drops: readonly DropSource[];
  readonly max?: number;
  /** A chip counts those that have no tag. */
  readonly more?: boolean;
}

/** Who drops a row's item: as many tags as have room. */
export function DropTagRow({ drops, max = 2, more = true }: DropTagRowProps) {
  return (
    <FittedRow
      things={drops}
      max={max}
      tag={drop => <DropTag key={dropKey(drop)} drop={drop} />}
      more={more ? count => <MoreDropsChip drops={drops} count={count} /> : undefined}
    />
  );
}

const LINES = 16;

interface MoreDropsChipProps {
  readonly drops: readonly DropSource[];
  /** How many of them have no tag. */
  readonly count: number;
}

function MoreDropsChip({ drops, count }: MoreDropsChipProps) {
  const card = () => (
    <>
      <CardPart title={`Drops from · ${numberText(drops.length)}`}>
        <ul className="db-drop-lines">
          {drops.slice(0, LINES).map(drop => (
            <li key={dropKey(drop)}>
              <DropBubble drop={drop} size={18} />
              <span className="cut">{drop.name}</span>
              <small>{dropTagText(drop)}</small>
            </li>
          ))}
        </ul>
      </CardPart>
      {drops.length > LINES && (
        <p className="db-muted">
          and {numberText(drops.length - LINES)} more: a click on the row lists every one
        </p>
      )}
      <CardHint>{cardSource("As the community reports them, from the Global client")}</CardHint>
    </>
  );
  return (
    <CardStop className="db-drop db-drop-more" card={card}>
      +{numberText(count)}
    </CardStop>
  );
}
