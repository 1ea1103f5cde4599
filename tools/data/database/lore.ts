/*
 * Writes the `lore` chunk from the entries in `lore.md`, resolving the areas, markers and dungeons
 * they name. The counts go by kind.
 */
import { LORE_KINDS, type LoreEntry } from "../../../shared/database/world/lore";
import { type Row, readRows } from "../tables";
import { areaNamed } from "../world/areas";
import { instanceNamed } from "../world/instances";
import { kibeliskMarker } from "../world/markers";
import { slug } from "../world/slugs";
import { countedBy, writeChunk } from "./write-chunk";

export function make(folder: string): void {
  const rows = readRows(new URL("../world/lore.md", import.meta.url), "Entries", entryIn);
  // Count names are plural, so "dungeon" is counted under `dungeons`, while "lore" stays as it is.
  const counts = countedBy(rows, ({ kind }) => (kind === "lore" ? kind : `${kind}s`));
  writeChunk(folder, "lore", { counts, rows });
}

function entryIn(row: Row): LoreEntry {
  const title = row.text("Title");
  const kind = row.oneOf("Kind", LORE_KINDS);
  const areas = row.list("Areas").map(areaNamed);
  // The first area settles the zone for the whole entry. Without areas, the map fields are left
  // out and "Kibelisk" isn't read.
  const zone = areas[0]?.zone;
  return {
    key: slug(title.replace(/^The /, "")),
    title,
    kind,
    faction: row.ifAny("Faction", () => row.oneOf("Faction", ["Elyos", "Asmodian", "Both"])),
    text: row.text("Text"),
    names: row.list("Names"),
    ...(zone && {
      zone,
      areas: areas.map(({ name }) => name),
      map: { zone, row: kibeliskMarker(row.text("Kibelisk")) },
    }),
    ...(kind === "dungeon" && { dungeon: instanceNamed(title).key }),
  };
}
