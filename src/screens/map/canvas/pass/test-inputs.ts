import type { MapItem } from "../../../../../shared/map/items";
import type { MapZone } from "../../../../../shared/map/map-zone";
import type { MarkerInputs } from "../types";

/** The canvas of the zone for tests. */
export const SIDE = 4096;

const ZONE = {
  group: "Elyos",
  canvas: { width: SIDE, height: SIDE },
  background: { kind: "drawn" },
  regions: [],
} as Partial<MapZone> as MapZone;

/** A page that has just opened, with a rift's portal open. */
export function testInputs(
  items: readonly MapItem[],
  more: Partial<MarkerInputs> = {},
): MarkerInputs {
  return {
    zone: ZONE,
    items,
    names: true,
    zoneNames: false,
    pins: {
      done: new Set(),
      down: new Set(),
      checked: {},
      checkHours: 2,
      minute: 0,
      clock12: false,
    },
    chips: new Map([["spacetime-rift", { text: "PORTAL · 8 m left", tone: "live" }]]),
    live: new Set(),
    selected: null,
    temporary: null,
    goals: new Set(),
    openFold: null,
    inset: 292,
    ...more,
  };
}
