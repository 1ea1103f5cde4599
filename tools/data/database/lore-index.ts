/*
 * Writes the `lore-index` chunk, a row for each note in `lore.md` without its text. `noteIn`
 * builds a key from region and title, and `keyed` then makes repeated keys differ, which needs all
 * notes at once. The counts are taken from the finished rows.
 */
import type { LoreNote } from "../../../shared/database/world/lore";
import { type Row, readRows } from "../tables";
import { questNamed } from "../world/quests";
import { slug } from "../world/slugs";
import { ZONES } from "../world/zones";
import { writeChunk } from "./write-chunk";

export function make(folder: string): void {
  const rows = keyed(readRows(new URL("../world/lore.md", import.meta.url), "Notes", noteIn));
  // Notes without a series give undefined, which is dropped first so that it isn't counted as a
  // series.
  const distinct = (values: readonly (string | undefined)[]) =>
    new Set(values.filter(Boolean)).size;
  writeChunk(folder, "lore-index", {
    counts: {
      regions: distinct(rows.map(({ region }) => region)),
      withQuest: rows.filter(({ quest }) => quest).length,
      inSeries: rows.filter(({ series }) => series).length,
      series: distinct(rows.map(({ series }) => series)),
      words: rows.reduce((sum, { words }) => sum + (words ?? 0), 0),
      withZone: rows.filter(({ zone }) => zone).length,
    },
    rows,
  });
}

function noteIn(row: Row): LoreNote {
  const region = row.text("Region");
  const title = row.text("Title");
  const series = row.optional("Series");
  // A region that isn't the name of a zone leaves `zone` null. "Part" is read only for a note in a
  // series.
  return {
    key: `${slug(region)}/${slug(title)}`,
    title,
    region,
    zone: ZONES.find(({ name }) => name === region)?.key ?? null,
    quest: row.ifAny("Quest", questNamed)?.name ?? null,
    words: row.number("Words"),
    ...(series ? { series, part: row.number("Part") } : {}),
  };
}

/** A title that comes again in its region takes "-2", then "-3". */
function keyed(notes: readonly LoreNote[]): LoreNote[] {
  const met = new Map<string, number>();
  return notes.map(note => {
    // Numbers follow the order of the table, so a new note above its namesakes shifts their keys.
    const times = (met.get(note.key) ?? 0) + 1;
    met.set(note.key, times);
    return times === 1 ? note : { ...note, key: `${note.key}-${times}` };
  });
}
