import type { MapArea, MapZone, Point } from "../../shared/map/map-zone";
import type { ZoneRows } from "../../shared/map/rows";
import { countedBy } from "./database/write-chunk";
import { writeJson } from "./json";
import { dungeonRows } from "./map/dungeon-rows";
import { gatherRows } from "./map/gather-rows";
import { monsterRows } from "./map/monster-rows";
import { questRows } from "./map/quest-rows";
import { Room } from "./map/room";
import { siteRows } from "./map/site-rows";
import { spotRows } from "./map/spot-rows";
import { AREAS, type Area } from "./world/areas";
import { distinct } from "./world/ids";
import type { Terrain } from "./world/land/zone-terrain";
import { oneWord } from "./world/slugs";
import { terrainOf } from "./world/terrain";
import { ZONES, type Zone } from "./world/zones";

/** Links lead to a monster's first marker, so the order of these says which it is. */
const ROW_MAKERS = [siteRows, dungeonRows, monsterRows, questRows, spotRows, gatherRows];

/** The zones and their markers. */
export async function make(folder: string): Promise<void> {
  const terrains = await Promise.all(ZONES.map(({ key }) => terrainOf(key)));
  const zones = ZONES.map((zone, i) => described(zone, terrains[i] as Terrain));
  writeJson(folder, "map/zones.json", { zones }, 2);

  const files = ZONES.map(({ key }, i): ZoneRows => {
    const room = new Room(terrains[i] as Terrain);
    const rows = distinct(ROW_MAKERS.flatMap(makeRows => makeRows(key, room)));
    return { zone: key, counts: countedBy(rows, ({ kind }) => kind), rows };
  });
  for (const file of files) writeJson(folder, `map/rows/${file.zone}.json`, file, 2);
}

function described(zone: Zone, terrain: Terrain): MapZone {
  const land = terrain.areas.map(({ name, label, rings }) => ({
    key: oneWord(name),
    name,
    label,
    rings,
  }));
  const landless = AREAS.filter(area => area.zone === zone.key && area.kind !== "land").map(area =>
    framed(area, zone.canvas.width, land),
  );
  return { ...zone, regions: [...land, ...landless] };
}

/** Areas without land are frames: around the whole zone, or around the door that leads to them. */
function framed({ name, kind, inside }: Area, side: number, land: readonly MapArea[]): MapArea {
  const entered = land.find(area => area.name === inside);
  if (kind === "instance" && !entered) throw new Error(`"${name}" lies inside no area`);
  const label: Point = entered?.label ?? [side / 2, side / 2];
  const half = side * (entered ? 0.03 : 0.5);
  const corners = [
    [-1, -1],
    [1, -1],
    [1, 1],
    [-1, 1],
    [-1, -1],
  ] as const;
  const ring = corners.map(
    ([across, down]): Point => [
      Math.round(label[0] + across * half),
      Math.round(label[1] + down * half),
    ],
  );
  return { key: oneWord(name), name, label, rings: [ring], [kind]: true };
}
