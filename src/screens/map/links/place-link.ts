import { boxAround } from "../../../../shared/map/box";
import type { ItemKind } from "../../../../shared/map/kinds";
import type { MapRow } from "../../../../shared/map/rows";
import type { ZoneTable } from "../../../../shared/map/zone-table";
import { MAP_ZONES, type ZoneKey } from "../../../../shared/map/zones";
import type { ReadLink } from "../../../map/links";
import type { Flight } from "../flight";

/** What the map's address asked for. */
export interface PendingLink extends ReadLink {
  /** Null when the address named none. */
  readonly zone: ZoneKey | null;
}

/** A link that has found its zone: it has a say there in what shows. */
export interface PlacedLink {
  readonly zone: ZoneKey;
  readonly rows: readonly MapRow[];
  /** With any, only their layers show. */
  readonly kinds: readonly ItemKind[];
}

/** Looks for the link's markers, in the saved zone first; null when no zone has them. */
export function placeLink(
  link: PendingLink,
  saved: ZoneKey,
  zones: ZoneTable,
): PlacedLink | "waiting" | null {
  const wanted = link.zone ? [link.zone] : [saved, ...MAP_ZONES.filter(zone => zone !== saved)];
  for (const zone of wanted) {
    const table = zones[zone];
    if (!table) return "waiting";
    if (table === "failed") continue;
    const rows = table.rows.filter(({ id }) => link.rows.includes(id));
    const isHere =
      link.rows.length > 0
        ? rows.length > 0
        : table.rows.some(({ kind }) => link.kinds.includes(kind));
    if (isHere) return { zone, rows, kinds: link.kinds };
  }
  return null;
}

/** To the one marker of a link, or to where all of them show. */
export function flightOfLink({ zone, rows }: PlacedLink): Flight | null {
  const [first, ...more] = rows;
  if (!first) return null;
  if (more.length === 0) {
    return { zone, to: { x: first.x, y: first.y, rel: 1 }, selects: first.id };
  }
  const box = boxAround(rows);
  return box && { zone, to: box, selects: null };
}
