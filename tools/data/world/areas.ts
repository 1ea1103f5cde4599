import { ZONE_NAMES, type ZoneKey } from "../../../shared/map/zones";
import { type Row, readRows } from "../tables";
import { lookUp } from "./look-up";
import { type Place, placeNamed } from "./places";
import { factionOf, ZONES } from "./zones";

const FILE = new URL("./areas.md", import.meta.url);
const LAND = "land" as const;
const UNUSUAL = ["instance", "outline"] as const;

/** A named area of a zone. No two areas of the world share a name. */
export interface Area {
  readonly zone: ZoneKey;
  readonly name: string;
  /** The span of the levels of whoever lives there. */
  readonly levels: readonly [lowest: number, highest: number];
  /** "instance" and "outline" areas have no land of their own. */
  readonly kind: "land" | "instance" | "outline";
  /** The area in which an instance's door stands. */
  readonly inside: string | null;
  /** The name of the boss that stands there. */
  readonly fieldBoss: string | null;
  /** How many Empyrean traces and hidden cubes lie there. */
  readonly traces: number;
  readonly cubes: number;
  /** The part of `place` whose inhabitants live there; null where nobody does. */
  readonly part: number | null;
  readonly place: Place;
}

/** Zone by zone, in the order of the tables. */
export const AREAS: readonly Area[] = ZONES.flatMap(({ key, name, fitted }) => {
  const place = placeNamed(name);
  const rows = readRows(FILE, name, row => ({
    zone: key,
    name: row.text("Name"),
    levels: row.range("Level"),
    kind: row.has("Kind") ? (row.ifAny("Kind", () => row.oneOf("Kind", UNUSUAL)) ?? LAND) : LAND,
    inside: row.has("Inside") ? row.optional("Inside") : null,
    fieldBoss: row.has("Field boss") ? row.optional("Field boss") : null,
    traces: row.has("Traces") ? row.number("Traces") : 0,
    cubes: row.has("Cubes") ? row.number("Cubes") : 0,
    place,
  }));
  // On painted ground each part of the place serves one area, or several in a row.
  const areasOfPart = fitted ? rows.length / place.parts : 1;
  return rows.map((row, i) => {
    const part = Math.floor(i / areasOfPart);
    return { ...row, part: part < place.parts ? part : null };
  });
});

export const areaNamed = lookUp("area", AREAS, area => area.name);

/**
 * What players call an area's boss besides its name; a zone has one Inspector. In the Abyss one boss may guard
 * several areas, so the title begins with the area.
 */
export function titleOfFieldBoss({ zone, name, fieldBoss }: Area): string {
  if (factionOf(zone) === null) return `${name} Unique, ${ZONE_NAMES[zone]}`;
  return `${ZONE_NAMES[zone]} ${fieldBoss?.includes("Inspector") ? "Inspector" : "Unique"}`;
}

/** Something with a place of its own on the land; the terrain says where. */
export interface Site {
  /** Null for the one battlefield that nobody has named. */
  readonly name: string | null;
  readonly area: Area;
}

export interface Stronghold extends Site {
  readonly name: string;
  /** The game's number of the map inside, where it is known. */
  readonly layer: number | null;
}

export const VILLAGES: readonly Site[] = readRows(FILE, "Villages", siteIn);
export const BATTLEFIELDS: readonly Site[] = readRows(FILE, "Battlefields", siteIn);
export const STRONGHOLDS: readonly Stronghold[] = readRows(FILE, "Strongholds", row => ({
  ...siteIn(row),
  name: row.text("Name"),
  layer: row.optionalNumber("Layer"),
}));
/** Named as the journal names them. */
export const KIBELISKS: readonly Site[] = readRows(FILE, "Kibelisks", row =>
  row.list("Kibelisks").map(name => ({ name, area: areaNamed(row.text("Area")) })),
).flat();

/** Where Spacetime Rifts may open. */
export const RIFT_AREAS: readonly Area[] = readRows(FILE, "Rifts", row =>
  row.list("Areas").map(areaNamed),
).flat();

function siteIn(row: Row): Site {
  return { name: row.optional("Name"), area: areaNamed(row.text("Area")) };
}
