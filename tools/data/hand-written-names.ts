import { basename, join } from "node:path";
import { grouped } from "../../shared/grouped";
import { isLocalPicture } from "../../shared/pictures";
import { counted } from "../../shared/words/numbers";
import { LINKS, type Place } from "./checks/links";
import { type Missing, missingNames, tablesOf } from "./checks/missing";
import { MOST_SLIPS, shown } from "./hand-written";
import { placeIn } from "./json-line";
import { readText } from "./text-file";

/** Lies in `data/` for people alone. */
const NOTE = /(^|\/)\.|\.(md|txt)$/;

/** Files that somebody put into a folder, and that no page will ever ask for. */
export function unreadFiles(
  folder: string,
  files: readonly string[],
  made: ReadonlySet<string>,
): string[] {
  return files.flatMap(file => {
    const isRead = made.has(file) || isLocalPicture(file) || file.startsWith("asset-pictures/");
    if (isRead || NOTE.test(file)) return [];
    const meant = likeliest(file, made);
    const advice = meant
      ? `did you mean ${shown(folder, meant)}?`
      : "build/data/ shows those that are read";
    return `${shown(folder, file)}: nothing reads a file of this name: ${advice}`;
  });
}

/** A file that is called so in another folder, or almost so. */
function likeliest(file: string, made: ReadonlySet<string>): string | undefined {
  const name = basename(file).toLowerCase();
  for (const most of [0, 1, 2]) {
    const alike = [...made].find(other => isAlike(name, basename(other).toLowerCase(), most));
    if (alike) return alike;
  }
  return undefined;
}

/** Whether so many letters at most are wrong, missing or too many. */
function isAlike(one: string, other: string, most: number): boolean {
  if (one === other) return true;
  if (most === 0) return false;
  let at = 0;
  while (one[at] === other[at]) at++;
  const [left, right] = [one.slice(at), other.slice(at)];
  return [
    [left.slice(1), right.slice(1)],
    [left.slice(1), right],
    [left, right.slice(1)],
  ].some(([rest = "", otherRest = ""]) => isAlike(rest, otherRest, most - 1));
}

/**
 * Where tables that somebody put into a folder and those of the sample world don't fit together.
 * `read` gives each table as it ships.
 */
export function missingInTables(
  folder: string,
  files: readonly string[],
  read: (table: string) => unknown,
): string[] {
  const own = new Set(files);
  const links = LINKS.filter(({ from, to }) =>
    [from, ...to].flatMap(tablesOf).some(table => own.has(table)),
  );
  const missing = missingNames(links, read);
  const ofOwn = missing.filter(({ table }) => own.has(table));
  // What one table names a hundred times is missing once.
  const gaps = [
    ...grouped(ofOwn, ({ table, link, name }) => `${table} ${link.what} ${name}`).values(),
  ];
  const further = gaps.length - MOST_SLIPS;
  const ofSample = missing.filter(({ table }) => !own.has(table));
  return [
    ...gaps.slice(0, MOST_SLIPS).map(alike => {
      const [{ link, table, way, name }] = alike as [Missing];
      const place = placeIn(readText(join(folder, table)), way);
      const places = tablesNamed(link.to, own);
      const often = alike.length > 1 ? ` (named ${alike.length} times)` : "";
      return `${shown(folder, table)}:${place}: no ${link.what} ${name} in ${places}${often}`;
    }),
    ...(further > 0 ? [`… and ${further} more`] : []),
    ...[...grouped(ofSample, ({ table, link }) => `${table} ${link.what}`).values()].map(alike => {
      const [{ link, table, name }] = alike as [Missing];
      const to = link.to.flatMap(tablesOf).filter(other => own.has(other));
      const places = to.map(other => shown(folder, other)).join(" and ");
      const many = `the sample's names ${counted(alike.length, link.what)} that ${places} lacks`;
      return `${shown(folder, table)} is missing: ${many}, ${name} first`;
    }),
  ];
}

/** Where the sample's table still ships, its own may be all that is missing. */
function tablesNamed(places: readonly Place[], own: ReadonlySet<string>): string {
  const names = places.map(place => {
    const isOwn = tablesOf(place).some(table => own.has(table));
    return `${isOwn ? "" : "the sample's "}${place.split(" ")[0]}`;
  });
  return [...new Set(names)].join(" or ");
}
