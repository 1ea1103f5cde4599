import { ZONE_NAMES, type ZoneKey } from "../../../shared/map/zones";
import { type Row, readRows } from "../tables";
import type { Plot } from "./land/centres";
import type { SiteKind } from "./land/places";
import type { NamedSite } from "./land/zone-terrain";

/**
 * What `areas.md` says of a zone's land and of what stands on it. Nothing else is read here, or a
 * new monster would have the map painted anew.
 */
export interface LandTable {
  /** Without those that have no land of their own. */
  readonly areas: readonly Plot[];
  readonly sites: Readonly<Record<SiteKind, readonly NamedSite[]>>;
}

const FILE = new URL("./areas.md", import.meta.url);

export function landTableOf(zone: ZoneKey): LandTable {
  const sitesOf = (title: string, read: (row: Row) => NamedSite[] = siteIn): NamedSite[] =>
    readRows(FILE, title, row => (row.text("Zone") === ZONE_NAMES[zone] ? read(row) : [])).flat();
  return {
    areas: readRows(FILE, ZONE_NAMES[zone], plotIn).flat(),
    sites: {
      villages: sitesOf("Villages"),
      strongholds: sitesOf("Strongholds"),
      battlefields: sitesOf("Battlefields"),
      kibelisks: sitesOf("Kibelisks", row =>
        row.list("Kibelisks").map(name => ({ name, area: row.text("Area") })),
      ),
    },
  };
}

function plotIn(row: Row): Plot[] {
  if (row.has("Kind") && row.optional("Kind")) return [];
  const centre = row.has("Centre") ? cellIn(row.text("Centre")) : null;
  return [{ name: row.text("Name"), centre, country: row.list("Country") }];
}

function siteIn(row: Row): NamedSite[] {
  return [{ name: row.optional("Name"), area: row.text("Area") }];
}

function cellIn(text: string): readonly [x: number, y: number] {
  const [, x, y] = /^(\d+) (\d+)$/.exec(text) ?? [];
  if (!x || !y) throw new Error(`"${text}" is no cell, such as "187 628"`);
  return [Number(x), Number(y)];
}
