import type { Faction } from "../../../shared/database/words/factions";
import type { MapZone, ZoneGroup } from "../../../shared/map/map-zone";
import { MAP_ZONES, ZONE_CANVAS, ZONE_NAMES, type ZoneKey } from "../../../shared/map/zones";
import { lookUp } from "./look-up";

/** A zone's descriptor without its areas. */
export type Zone = Omit<MapZone, "regions">;

const FACTS: Readonly<Record<ZoneKey, Pick<MapZone, "client" | "group" | "mapId" | "fitted">>> = {
  verteron: { client: "World_L_A", group: "Elyos", mapId: 1010, fitted: true },
  poeta: { client: "World_L_Starter", group: "Elyos", mapId: 1000, fitted: false },
  altgard: { client: "World_D_A", group: "Asmodian", mapId: 1110, fitted: true },
  ishalgen: { client: "World_D_Starter", group: "Asmodian", mapId: 1100, fitted: false },
  "reshanta-lower": { client: "World_Abyss_Lower", group: "Abyss", mapId: 20, fitted: true },
};

/** The side of the painted backgrounds. */
const PICTURE_PX = 2048;

export const ZONES: readonly Zone[] = MAP_ZONES.map(key => {
  const side = ZONE_CANVAS[key];
  const { client, group, mapId, fitted } = FACTS[key];
  return {
    key,
    name: ZONE_NAMES[key],
    client,
    group,
    canvas: { width: side, height: side },
    mapId,
    mapIdIs: "inferred: the sample data numbers its zones itself",
    fitted,
    background: fitted
      ? { kind: "picture", file: `${key}.webp`, width: PICTURE_PX, height: PICTURE_PX }
      : { kind: "drawn" },
  };
});

export const zoneNamed = lookUp("zone", ZONES, zone => zone.name);

const FACTIONS: Readonly<Record<ZoneGroup, Faction | null>> = {
  Elyos: "Elyos",
  Asmodian: "Asmodian",
  Abyss: null,
};

/** Whose land it is; null in the Abyss. */
export function factionOf(zone: ZoneKey): Faction | null {
  return FACTIONS[FACTS[zone].group];
}
