/** Something that is given: by a pass, a deed, or with a purchase. */
export interface RewardRecord {
  readonly name: string;
  readonly count?: number;
  /** The item's id, only where the item index holds it; then `id` says the same. */
  readonly item?: number;
  readonly id?: number;
  /** Path of its picture on the publisher's asset host. */
  readonly icon?: string;
  /** A picture of the database's own: "passes/icon_enchant_bless_stone_003.webp". */
  readonly pic?: string;
}
