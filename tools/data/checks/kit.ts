import { existsSync } from "node:fs";
import { join } from "node:path";
import type { ChunkName, DbChunks } from "../../../shared/database/chunks";
import type { MapZoneFile } from "../../../shared/map/map-zone";
import type { MapRow, ZoneRows } from "../../../shared/map/rows";
import { MAP_ZONES } from "../../../shared/map/zones";
import { DATA } from "../../build/folders";
import { shipped } from "../shipped";

export function isShipped(file: string): boolean {
  return existsSync(join(DATA, file));
}

export function section<Name extends ChunkName>(name: Name): DbChunks[Name] {
  return shipped(`database/${name}.json`);
}

export const MARKERS: readonly MapRow[] = MAP_ZONES.flatMap(
  zone => shipped<ZoneRows>(`map/rows/${zone}.json`).rows,
);

export const AREA_NAMES: readonly string[] = shipped<MapZoneFile>("map/zones.json").zones.flatMap(
  ({ regions }) => regions.map(({ name }) => name),
);

/** What must be true of the sample world besides its `LINKS`, for some of its files. */
export interface Checks {
  readonly tallies: readonly Tally[];
  readonly references: readonly Reference[];
  /** What a player would stumble over: each list stays empty. */
  readonly slips?: Readonly<Record<string, readonly string[]>>;
}

/** Numbers that are stated for the game's data. */
export interface Tally {
  readonly of: string;
  readonly counted: Readonly<Record<string, number>>;
  readonly stated: Readonly<Record<string, number>>;
}

/** Ids or names that one file takes from another. */
export interface Reference {
  readonly from: string;
  readonly names: readonly unknown[];
  readonly known: readonly unknown[];
}

/** How many things there are of each kind; what has none is not counted. */
export function counted(values: readonly unknown[]): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const value of values) {
    if (value != null) counts[String(value)] = (counts[String(value)] ?? 0) + 1;
  }
  return counts;
}

/** How many rows have each of these fields, a null or an empty list being none. */
export function having<Row extends object>(
  rows: readonly Row[],
  ...fields: readonly (keyof Row & string)[]
): Record<string, number> {
  const isThere = (value: unknown) => (Array.isArray(value) ? value.length > 0 : value != null);
  return Object.fromEntries(
    fields.map(field => [field, rows.filter(row => isThere(row[field])).length]),
  );
}
