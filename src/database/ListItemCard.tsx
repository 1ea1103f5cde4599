import { ItemCard, type ItemCardProps } from "./ItemCard";
import { CARD_DELAY_MS, useOfficialCard } from "./official-card";
import { rememberedLevel } from "./remembered-level";

interface ListItemCardProps extends Pick<ItemCardProps, "item" | "copies" | "drops" | "hint"> {
  /** At most the item's highest. Left out, it is the level at which the player last looked at the item. */
  readonly enchant?: number;
}

/** The hover card of an item that the index knows. */
export function ListItemCard({ enchant, ...card }: ListItemCardProps) {
  const { item } = card;
  const asked = Math.min(enchant ?? rememberedLevel(item.id), item.maxEnchant);
  const answer = useOfficialCard(item.id, asked, CARD_DELAY_MS);
  return <ItemCard answer={answer} asked={asked} {...card} />;
}
