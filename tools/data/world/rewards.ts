import type { RewardRecord } from "../../../shared/database/world/rewards";
import { type Amount, readRows } from "../tables";
import { assetPath } from "./assets";
import { copiesNamed, itemNamed } from "./items";
import { slug } from "./slugs";

/** What deeds, passes and shops pay in, besides items. A few stones and keys are both. */
export interface Reward {
  readonly name: string;
  /** Of its official card. */
  readonly id: number;
  /** The name of the reward picture that shows it; null where the publisher's host has none. */
  readonly drawing: string | null;
}

export const REWARDS: readonly Reward[] = readRows(
  new URL("./rewards.md", import.meta.url),
  null,
  row => ({
    name: row.text("Reward"),
    id: row.number("Id"),
    drawing: row.optional("Drawing"),
  }),
);
const BY_NAME = new Map(REWARDS.map(reward => [reward.name, reward]));

/** What is given for a deed, by a pass or with a purchase. Some things have no card of their own. */
export function rewardOf({ name, count }: Amount): RewardRecord & { readonly count: number } {
  if (copiesNamed(name).length > 0) {
    const { id, icon } = itemNamed(name);
    return { name, count, id, item: id, icon };
  }
  const reward = BY_NAME.get(name);
  return { name, count, ...(reward && { id: reward.id, ...pictureOf(reward) }) };
}

/** On the publisher's host, or else among the database's own pictures. */
export function pictureOf({ id, name, drawing }: Reward): Pick<RewardRecord, "icon" | "pic"> {
  if (drawing) return { icon: assetPath(`Icon_Item_${id}.png`) };
  return { pic: `passes/${slug(name)}.webp` };
}
