import type { NoticeRef, PurchaseLimit, SaleWindow } from "./purchases";
import type { RewardRecord } from "./rewards";

/** One thing that a shop of the game's own menu sells. */
export interface StoreProduct {
  readonly shop: string;
  /** The way through its tabs: "Outfits > Skins". */
  readonly tab: string | null;
  readonly group: string | null;
  readonly name: string;
  /** 0 when it is free, null when no price is known. */
  readonly price: number | null;
  readonly currency: string;
  readonly limit: PurchaseLimit | null;
  readonly window: SaleWindow;
  /** What one purchase holds. */
  readonly items: readonly StoreItem[];
  readonly ref: NoticeRef;
  /** What the purchase earns. */
  readonly mileage?: number;
  readonly classes?: readonly string[];
  readonly minLevel?: number;
  /** Stores outside the game that sell it. */
  readonly platforms?: readonly string[];
  /** Sentences, shown as they stand. */
  readonly notes?: readonly string[];
  /** The tasks that buy it. */
  readonly checklist?: readonly string[];
}

export interface StoreItem extends RewardRecord {
  readonly count: number;
  /** A pet's id. */
  readonly pet?: number;
  /** The ids of a title, one for each faction. */
  readonly titles?: readonly number[];
}

export interface StoreExtra {
  readonly shops: readonly StoreShopInfo[];
}

export interface StoreShopInfo {
  readonly shop: string;
  /** How one gets there. */
  readonly where: string;
  /** When its limits start again. */
  readonly reset: string | null;
  readonly note: string | null;
  readonly ref: NoticeRef;
}
