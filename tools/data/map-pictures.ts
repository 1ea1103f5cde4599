import { TILE_PYRAMIDS } from "../../shared/map/tiles";
import { MAP_ZONES } from "../../shared/map/zones";
import { inWorker } from "./in-worker";
import { terrainOf } from "./world/terrain";
import type { ZonePainting } from "./zone-painting/paint-zone";

/** The backgrounds and tiles of the map's painted zones. */
export async function make(folder: string): Promise<void> {
  const module = new URL("./zone-painting/paint-zone.ts", import.meta.url);
  await Promise.all(
    MAP_ZONES.map(async zone => {
      const tiles = TILE_PYRAMIDS[zone];
      if (!tiles) return;
      const painting = terrainOf(zone).then(
        ({ land, plots }): ZonePainting => ({ zone, land, areas: plots, tiles, folder }),
      );
      await inWorker(module, "paintZone", painting);
    }),
  );
}
