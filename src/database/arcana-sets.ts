import file from "#data/database/arcana-sets.json";
import type { ArcanaSet, ArcanaSetFile } from "../../shared/database/items/arcana-sets";

/** They are few, so every item card has them at hand. */
export const ARCANA_SETS = (file as ArcanaSetFile).sets;

/** What an item's `set` means. */
export function findArcanaSet(id: string | null): ArcanaSet | null {
  return ARCANA_SETS.find(set => set.id === id) ?? null;
}
