import { ZONE_NAMES } from "../../map/zones";
import { capitalised } from "./words";

const NAMES: ReadonlyMap<string, string> = new Map([
  ...Object.entries(ZONE_NAMES),
  // It has no map, but things come from there.
  ["reshanta-middle", "Chaotic Middle Reshanta"],
]);

/** An unknown zone reads as its key does: "Chaotic outer rift". */
export function zoneName(key: string): string {
  return NAMES.get(key) ?? capitalised(key.replace(/[-_]+/g, " ").trim());
}

/** For the places without room: "Lower Reshanta". */
export function shortZoneName(key: string): string {
  return zoneName(key).replace(/^Chaotic /, "");
}
