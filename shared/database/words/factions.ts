import { allows } from "../list/choices";

/** An item's race is written apart: see `ItemRecord`. */
export type Faction = "Elyos" | "Asmodian";

export type ForFaction = Faction | "Both";

export const FACTIONS = ["Elyos", "Asmodian"] as const satisfies readonly Faction[];

export function factionText(faction: string | null | undefined): string | null {
  return faction === "Both" ? "Both factions" : (faction ?? null);
}

/** What belongs to both factions, or to none, passes whatever is chosen. */
export function factionPasses(
  faction: ForFaction | null | undefined,
  chosen: readonly Faction[],
): boolean {
  return !faction || faction === "Both" || allows(chosen, faction);
}
