import { categoryWord } from "../../shared/builds/skill-words";
import type { BoardFile } from "../../shared/catalog/board-file";
import type { ClassRecord } from "../../shared/catalog/class-records";
import type { ZoneRows } from "../../shared/map/rows";
import { MAP_ZONES } from "../../shared/map/zones";
import { countedBy, writeChunk } from "./database/write-chunk";
import { writeJson } from "./json";
import { linksOf } from "./map/links";
import { objectZones, worldObjects } from "./map/world-objects";
import { shipped } from "./shipped";

/** What follows from other tables follows from those that ship, whoever made them. */
export function make(folder: string): void {
  const zones = MAP_ZONES.map(zone => shipped<ZoneRows>(`map/rows/${zone}.json`));
  writeJson(folder, "map/links.json", linksOf(zones.flatMap(({ rows }) => rows)), 2);
  const objects = worldObjects(zones);
  writeChunk(folder, "world-objects", {
    counts: countedBy(objects, ({ kind }) => kind),
    extra: { zones: objectZones(objects) },
    rows: objects,
  });

  // The class grid counts skills and boards without loading them. Every class has the same boards.
  const { classes } = shipped<{ classes: readonly ClassRecord[] }>("classes.json");
  const counts = classes.map(({ key, skills }) => {
    const kinds = countedBy(skills, ({ category }) => categoryWord(category));
    return [key, Object.entries(kinds).map(([kind, count]) => ({ kind, count }))];
  });
  writeJson(folder, "skill-counts.json", Object.fromEntries(counts));
  const { layouts } = shipped<BoardFile>("daevanion-boards.json");
  const boards = Object.values(layouts).map(({ name, nodes }) => ({
    name,
    nodes: nodes.length - 1,
  }));
  writeJson(folder, "board-names.json", boards);
}
