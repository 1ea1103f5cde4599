import { ZONE_NAMES, type ZoneKey } from "../../map/zones";
import { capitalised } from "./words";

/** They have no map, but things come from there. */
const WITHOUT_MAP = { "reshanta-middle": "Chaotic Middle Reshanta" } as const;

/** Where things of the database come from: not every zone has a map to show. */
export type ZoneOfOrigin = ZoneKey | keyof typeof WITHOUT_MAP;

const NAMES: ReadonlyMap<string, string> = new Map(
  Object.entries({ ...ZONE_NAMES, ...WITHOUT_MAP }),
);

/** An unknown zone reads as its key does: "Chaotic outer rift". */
export function zoneName(key: string): string {
  return NAMES.get(key) ?? capitalised(key.replace(/[-_]+/g, " ").trim());
}

/** For the places without room: "Lower Reshanta". */
export function shortZoneName(key: string): string {
  return zoneName(key).replace(/^Chaotic /, "");
}
