import { MAP_ZONES } from "../../../shared/map/zones";
import { isZone } from "../../../shared/timers/zones";
import { type Link, OWN_IDS, type Place, ZONES } from "./links";

export interface Missing {
  readonly link: Link;
  /** The table that names it, and the way there through rows and fields. */
  readonly table: string;
  readonly way: readonly string[];
  readonly name: string;
}

/** What tables name and no other has. Each table is read once. */
export function missingNames(links: readonly Link[], read: (table: string) => unknown): Missing[] {
  const tables = new Map<string, unknown>();
  const known = new Map<readonly Place[], ReadonlySet<string>>();
  const allAt = (place: Place) =>
    tablesOf(place).flatMap(table => {
      if (!tables.has(table)) tables.set(table, read(table));
      return valuesAt(place, tables.get(table)).map(found => ({ table, ...found }));
    });
  return links.flatMap(link => {
    const there =
      known.get(link.to) ?? new Set(link.to.flatMap(place => allAt(place).map(it => it.value)));
    known.set(link.to, there);
    return allAt(link.from).flatMap(({ table, way, value }) =>
      there.has(value) ? [] : { link, table, way, name: value },
    );
  });
}

export function tablesOf(place: Place): string[] {
  const [table = ""] = place.split(" ");
  return table.includes("*") ? MAP_ZONES.map(zone => table.replace("*", zone)) : [table];
}

export interface Found {
  readonly way: readonly string[];
  readonly value: string;
}

/** The ids that stand in a table more than once, each time after the first. */
export function repeatedIds(table: string, content: unknown): Found[] {
  return OWN_IDS.filter(place => tablesOf(place).includes(table)).flatMap(place => {
    const seen = new Set<string>();
    return valuesAt(place, content).filter(({ value }) => {
      const isRepeated = seen.has(value);
      seen.add(value);
      return isRepeated;
    });
  });
}

/** The schedule's time zones that no computer knows: the program would not start. */
export function unknownZones(table: string, content: unknown): Found[] {
  return ZONES.filter(place => tablesOf(place).includes(table))
    .flatMap(place => valuesAt(place, content))
    .filter(({ value }) => !isZone(value));
}

function valuesAt(place: Place, content: unknown): Found[] {
  const [, way = ""] = place.split(" ");
  return valuesIn(content, way.split("."));
}

/** Ids are numbers in one table and fields' names in another, so all are compared as texts. */
function valuesIn(content: unknown, [step, ...rest]: readonly string[]): Found[] {
  if (step === undefined) return content == null ? [] : [{ way: [], value: String(content) }];
  if (typeof content !== "object" || content === null) return [];
  if (step === "#") return Object.keys(content).map(key => ({ way: [key], value: key }));
  const fields = step === "*" ? Object.entries(content) : [[step, Reflect.get(content, step)]];
  return fields.flatMap(([key, field]) =>
    valuesIn(field, rest).map(({ way, value }) => ({ way: [key, ...way], value })),
  );
}
