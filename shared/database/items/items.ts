import type { Grade, GradeName } from "../words/grades";

/** The item index, `database/items.json`: a bare list of these by rising id. */
export interface ItemRecord {
  readonly id: number;
  /** Copies of an item share it. */
  readonly name: string;
  readonly grade: Grade;
  readonly gradeName: GradeName;
  /** "Equip", "Accessory" and others: `isGear` tells them apart. */
  readonly type: string;
  /** The official word: "Greatsword", or "Greatsword(Extend)". */
  readonly category: string;
  /** The category without "(Extend)"; empty for what is not worn. */
  readonly slotWord: string;
  readonly slot: SlotGroup;
  readonly extend: boolean;
  readonly itemLevel: number;
  /** The level that a character needs for it. */
  readonly equipLevel: number;
  /** Class names; empty for all. */
  readonly classes: readonly string[];
  readonly race: ItemRace;
  /** Path of its picture on the publisher's asset host. */
  readonly icon: string | null;
  readonly mainStats: readonly StatLine[];
  /** How many lines a soul imprint gives it. */
  readonly subStatCount: number;
  readonly magicStoneSlots: number;
  readonly godStoneSlots: number;
  readonly tradable: boolean;
  readonly tradablePersonal: boolean;
  /** Where it comes from, in the game's words: "Looted from monsters". */
  readonly sources: readonly string[];
  /** The kinds of these sources, each once, in the order of `SOURCE_KINDS`. */
  readonly sourceKinds: readonly SourceKind[];
  /** The highest enhancement level; 0 for none. */
  readonly maxEnchant: number;
  /** The highest breakthrough level; 0 for none. */
  readonly maxExceed: number;
  /** The id of its arcana set. */
  readonly set: string | null;
}

/** What a character wears; nothing else is bound to classes. */
export function isGear({ type }: Pick<ItemRecord, "type">): boolean {
  return type === "Equip" || type === "Accessory";
}

/** `database/cards-read.json`: when the index was read from the official cards, as an ISO instant. */
export interface CardsRead {
  readonly finishedAt: string;
}

/** A character's faction is "Asmodian", an item's race "Asmodians". */
export type ItemRace = "All" | "Elyos" | "Asmodians" | "";

/** Numbers are written as the card shows them; `min` begins a range. */
export interface StatLine {
  readonly name: string;
  readonly min: string | null;
  readonly value: string;
}

export const SLOT_GROUPS = [
  "weapon",
  "armor",
  "accessory",
  "arcana",
  "wings",
  "consumable",
  "material",
  "other",
] as const;
export type SlotGroup = (typeof SLOT_GROUPS)[number];

export const SLOT_GROUP_LABELS: Readonly<Record<SlotGroup, string>> = {
  weapon: "Weapons",
  armor: "Armor",
  accessory: "Accessories",
  arcana: "Arcana",
  wings: "Wings",
  consumable: "Consumables",
  material: "Materials",
  other: "Other",
};

export const SOURCE_KINDS = ["drop", "craft", "shop", "event", "other"] as const;
export type SourceKind = (typeof SOURCE_KINDS)[number];

export const SOURCE_KIND_LABELS: Readonly<Record<SourceKind, string>> = {
  drop: "Drop",
  craft: "Craft",
  shop: "Shop",
  event: "Event",
  other: "Other",
};

/** The shown grades of items, highest first. */
export const GRADE_NAMES = [
  "Unique",
  "Epic",
  "Rare",
  "Common",
  "Special",
] as const satisfies readonly GradeName[];
