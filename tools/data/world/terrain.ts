import { ZONE_CANVAS, type ZoneKey } from "../../../shared/map/zones";
import { inWorker } from "../in-worker";
import type { Land, LandPlan } from "./land/land";
import type { SiteKind } from "./land/places";
import { SHAPES } from "./land/shapes";
import { Terrain } from "./land/zone-terrain";
import { type LandTable, landTableOf } from "./land-table";

const terrains = new Map<ZoneKey, Promise<Terrain>>();

/**
 * A zone's land, the same on every machine: markers are placed by it, and the map's picture is
 * painted from it. It is made once a run, however many steps ask for it.
 */
export function terrainOf(zone: ZoneKey): Promise<Terrain> {
  const known = terrains.get(zone) ?? makeTerrain(zone);
  terrains.set(zone, known);
  return known;
}

async function makeTerrain(zone: ZoneKey): Promise<Terrain> {
  const table = landTableOf(zone);
  const module = new URL("./land/land.ts", import.meta.url);
  const land = await inWorker<LandPlan, Land>(module, "landOf", planOf(zone, table));
  return new Terrain(land, ZONE_CANVAS[zone], table.areas, table.sites);
}

function planOf(zone: ZoneKey, { areas, sites }: LandTable): LandPlan {
  const areasOf = (kind: SiteKind) =>
    sites[kind].map(site => areas.findIndex(({ name }) => name === site.area));
  return {
    shape: SHAPES[zone],
    areas,
    sites: {
      villages: areasOf("villages"),
      strongholds: areasOf("strongholds"),
      kibelisks: areasOf("kibelisks"),
      battlefields: areasOf("battlefields"),
    },
  };
}
