import type { RewardRecord } from "../../shared/database/rewards";
import { ItemPill } from "./ItemPill";
import type { ItemIndex } from "./item-index";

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
