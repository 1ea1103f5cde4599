import type { MapKind } from "../../../shared/map/kinds";
import type { Point } from "../../../shared/map/map-zone";
import type { MapRow, MapRowOf, MarkerFacts, MarkerLinks } from "../../../shared/map/rows";
import type { ZoneKey } from "../../../shared/map/zones";
import { TASK_MARKERS } from "../checklist";
import type { Room } from "./room";

/** Makes the markers of some kinds for a zone. */
export type RowMaker = (zone: ZoneKey, room: Room) => MapRow[];

interface Told<Kind extends MapKind> {
  readonly id: string;
  readonly zone: ZoneKey;
  readonly at: Point;
  readonly name?: string | null;
  readonly level?: number | null;
  readonly respawn?: number;
  readonly facts: MarkerFacts[Kind];
  readonly links?: MarkerLinks;
}

export function row<Kind extends MapKind>(kind: Kind, told: Told<Kind>): MapRowOf<Kind> {
  const { id, zone, at, name = null, level, respawn, facts, links = {} } = told;
  const known = { ...(level && { level }), ...(respawn && { respawn }) };
  const checklist = [...(links.checklist ?? []), ...tasksOfMarkers(kind)];
  const all = checklist.length > 0 ? { ...links, checklist } : links;
  return { id, kind, zone, x: at[0], y: at[1], name, ...known, facts, links: all };
}

function tasksOfMarkers(kind: MapKind): string[] {
  return Object.entries(TASK_MARKERS).flatMap(([task, kinds]) =>
    kinds.includes(kind) ? task : [],
  );
}
