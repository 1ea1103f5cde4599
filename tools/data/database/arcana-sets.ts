/*
 * Writes the arcana sets unchanged from the world data, wrapped in an object under `sets`.
 */
import type { ArcanaSetFile } from "../../../shared/database/items/arcana-sets";
import { writeJson } from "../json";
import { ARCANA_SETS } from "../world/arcana";

export function make(folder: string): void {
  const file: ArcanaSetFile = { sets: ARCANA_SETS };
  writeJson(folder, "database/arcana-sets.json", file, 2);
}
