import type { MonsterDrop } from "../../../../shared/database/drops/monster-drops";
import { numberText } from "../../../../shared/words/numbers";
import { CardHint, CardPart } from "../../../database/CardParts";
import type { ItemIndex } from "../../../database/item-index";
import { CardStop } from "../kit/CardStop";
import { DROPS_NOTE, DroppedItems } from "./NpcParts";

const SHOWN = 16;

interface MoreDropsPillProps {
  readonly drops: readonly MonsterDrop[];
  /** How many of them the row doesn't show. */
  readonly count: number;
  readonly index: ItemIndex;
}

export function MoreDropsPill({ drops, count, index }: MoreDropsPillProps) {
  const card = () => (
    <>
      <CardPart title={`Drops · ${numberText(drops.length)}`}>
        <DroppedItems drops={drops} max={SHOWN} index={index} />
        {drops.length > SHOWN && (
          <p className="db-muted">
            and {numberText(drops.length - SHOWN)} more: a click on the row lists every one
          </p>
        )}
      </CardPart>
      <CardHint>{DROPS_NOTE}</CardHint>
    </>
  );
  return (
    <CardStop className="db-pill db-drop-more" card={card}>
      +{numberText(count)}
    </CardStop>
  );
}
