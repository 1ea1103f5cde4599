import type { RewardRecord } from "../../../../shared/database/world/rewards";
import type { ItemIndex } from "../../../database/item-index";
import { ItemPill } from "../ItemPill";

interface RewardPillProps {
  readonly r: RewardRecord;
  readonly index: ItemIndex;
  /** Without a card of its own: inside another card. */
  readonly still?: boolean;
}

export function RewardPill({ r, index, still }: RewardPillProps) {
  const { item, id, ...reward } = r;
  return <ItemPill index={index} id={item ?? id} still={still} {...reward} />;
}
