import type { GameServer } from "../lookup/types";
import { REGIONS, type RegionId } from "../regions";

/** The hundreds digit of a server's id names its region. */
const REGION_DIGITS: readonly (RegionId | null)[] = [null, "nae", "naw", "eu", "la", "as"];

export function regionOfServer(server: number): RegionId | null {
  return REGION_DIGITS[Math.floor(server / 100) % 10] ?? null;
}

/** The server lists that came; a region without one could not be asked. */
export type ServerLists = ReadonlyMap<RegionId, readonly GameServer[]>;

/** The region that lists a server; null when none does, nothing while that is not known. */
export function regionInLists(server: number, lists: ServerLists): RegionId | null | undefined {
  const region = REGIONS.find(({ id }) => lists.get(id)?.some(listed => listed.id === server));
  if (region) return region.id;
  return REGIONS.every(({ id }) => lists.has(id)) ? null : undefined;
}
