import { centreOf } from "../../../../shared/map/box";
import { layerKeyOfItem, type PinItem, SPOT_ID } from "../../../../shared/map/items";
import type { LayerKey } from "../../../../shared/map/layers";
import { mapZones } from "../../../../shared/map/map-zones";
import { rowOfHit } from "../../../../shared/map/search";
import type { SearchHit } from "../../../../shared/map/search-index";
import { zoneBox } from "../../../../shared/map/view-box";
import type { ZoneTable } from "../../../../shared/map/zone-table";
import type { ZoneKey } from "../../../../shared/map/zones";
import type { Flight } from "../flight";

/** What follows when a hit of the search is picked. */
export interface HitPlan {
  /** Shows from then on. */
  readonly layer?: LayerKey;
  /** Takes the place of the temporary spot. */
  readonly spot?: PinItem;
  readonly flight?: Flight;
}

/** Null for a share code that can't be read. */
export function planOfHit(hit: SearchHit, zones: ZoneTable, now: number): HitPlan | null {
  const { kind, zone, x, y, layer, rowId } = hit;
  if (kind === "layer" && layer) return { layer, flight: flightToLayer(zone, layer, zones) };
  if (x === undefined || y === undefined) return null;
  if (kind === "area") return { flight: { zone, to: { x, y, rel: 0.75 } } };

  const to = { x, y, rel: 1 };
  if (kind === "jump" || kind === "code") {
    const name = hit.shared?.label ?? "";
    return {
      layer: "pin",
      spot: { id: SPOT_ID, kind: "pin", zone, x, y, name, at: now, temporary: true },
      flight: { zone, to, selects: SPOT_ID },
    };
  }
  const row = rowOfHit(hit, zones);
  return { layer: row ? layerKeyOfItem(row) : "pin", flight: { zone, to, selects: rowId } };
}

/** To the middle of a layer's markers. */
function flightToLayer(zone: ZoneKey, layer: LayerKey, zones: ZoneTable): Flight | undefined {
  const table = zones[zone];
  const canvas = mapZones.find(({ key }) => key === zone)?.canvas;
  if (!canvas || !table || table === "failed") return undefined;
  const rows = table.rows.filter(row => layerKeyOfItem(row) === layer);
  if (rows.length === 0) return undefined;
  return { zone, to: { ...centreOf(zoneBox({ canvas, regions: [] }, rows)), rel: 0 } };
}
