import { isOneOf } from "../untrusted";

/** In the order of every zone list and search. */
export const MAP_ZONES = ["verteron", "poeta", "altgard", "ishalgen", "reshanta-lower"] as const;
export type ZoneKey = (typeof MAP_ZONES)[number];

export const ZONE_NAMES: Readonly<Record<ZoneKey, string>> = {
  verteron: "Verteron",
  poeta: "Poeta",
  altgard: "Altgard",
  ishalgen: "Ishalgen",
  "reshanta-lower": "Chaotic Lower Reshanta",
};

/** The side of each zone's square canvas, in canvas pixels. */
export const ZONE_CANVAS: Readonly<Record<ZoneKey, number>> = {
  verteron: 8192,
  poeta: 4096,
  altgard: 8192,
  ishalgen: 5120,
  "reshanta-lower": 4096,
};

export function isMapZone(value: unknown): value is ZoneKey {
  return isOneOf(MAP_ZONES, value);
}
