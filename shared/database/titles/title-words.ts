import { factionText } from "../words/factions";
import { joined } from "../words/words";
import type { TitleField } from "./title-copies";
import type { TitleRecord, TitleSlot } from "./titles";

/** In the order of every list by slot. */
export const TITLE_SLOTS = {
  Attack: "Attack",
  Defense: "Defense",
  Etc: "Etc",
  none: "No slot",
} as const satisfies Readonly<Record<TitleSlot | "none", string>>;
export type TitleSlotKey = keyof typeof TITLE_SLOTS;

export function titleSlot({ category }: TitleRecord): TitleSlotKey {
  return category ?? "none";
}

/** "Epic · Both factions · Quest" */
export function titleLine({ gradeName, faction, kind, visible }: TitleRecord): string {
  return joined(gradeName, factionText(faction), kind, !visible && "Hidden");
}

/** How it is earned, or what it gives, a line for each. */
export function titleFieldLines(title: TitleRecord, field: TitleField): readonly string[] {
  const value = title[field];
  return typeof value === "string" ? [value] : (value ?? []);
}

/** "Block +100 · 2 more" */
export function shortLines([first, ...others]: readonly string[]): string {
  return joined(first ?? "—", others.length > 0 && `${others.length} more`);
}
