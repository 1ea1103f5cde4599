import file from "#data/map/zones.json";
import type { MapZone, MapZoneFile } from "./map-zone";

/** Large: only the map's own modules import it. */
export const mapZones: readonly MapZone[] = (file as MapZoneFile).zones;
