import type { ChunkCounts, ChunkName, DbChunks } from "../../../shared/database/chunks";
import { writeJson } from "../json";

/** Sections whose data has not changed since the game came out; all others follow its latest version. */
const SINCE_LAUNCH: readonly ChunkName[] = [
  "titles",
  "wings",
  "skins",
  "quests",
  "lore",
  "store",
  "achievements",
  "shops",
  "legion",
  "lore-index",
];

type Content<Name extends ChunkName> = Pick<DbChunks[Name], "rows" | "extra"> & {
  /** Figures of the section's own. `in` stands for what was read where rows sum several things up. */
  readonly counts?: Partial<ChunkCounts>;
};

/** Writes a section's file. Nothing is ever dropped, so as much goes out as came in. */
export function writeChunk<Name extends ChunkName>(
  folder: string,
  section: Name,
  { rows, extra, counts }: Content<Name>,
): void {
  const read = counts?.in ?? rows.length;
  const unconfirmed = rows.filter(row => "unconfirmed" in row).length;
  const chunk = {
    section,
    built: SINCE_LAUNCH.includes(section) ? "2026-10-11" : "2026-11-18",
    counts: { in: read, out: read, dropped: 0, unconfirmed, ...counts },
    ...(extra === undefined ? {} : { extra }),
    rows,
  };
  writeJson(folder, `database/${section}.json`, chunk, 2);
}

/** How many things there are of each kind, under the kinds' own names. */
export function countedBy<Thing>(
  things: readonly Thing[],
  kindOf: (thing: Thing) => string,
): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const thing of things) counts[kindOf(thing)] = (counts[kindOf(thing)] ?? 0) + 1;
  return counts;
}
