import { useMemo } from "react";
import { pinItems } from "../../../../shared/map/items";
import { mapZones } from "../../../../shared/map/map-zones";
import type { MapPin } from "../../../../shared/map/pins";
import { hitsByZone, searchMap, type ZoneHits } from "../../../../shared/map/search";
import {
  buildSearchIndex,
  type DroppedItem,
  type SearchEntry,
} from "../../../../shared/map/search-index";
import type { ZoneTable } from "../../../../shared/map/zone-table";
import type { ZoneKey } from "../../../../shared/map/zones";

export type FindOnMap = (query: string) => FoundOnMap;

export interface FoundOnMap {
  /** The hits as they are listed. */
  readonly groups: readonly ZoneHits[];
  /** With those for which the list has no room. */
  readonly count: number;
}

export const NOTHING_FOUND: FoundOnMap = { groups: [], count: 0 };

/** Searches every zone that has come. It stays the same function until there is something new to find. */
export function useMapSearch(
  zone: ZoneKey,
  zones: ZoneTable,
  pins: readonly MapPin[],
  dropped: () => readonly DroppedItem[],
): FindOnMap {
  const index = useMemo(() => searchIndex(zones, pins, dropped), [zones, pins, dropped]);
  return useMemo(
    () => query => {
      const { hits, count } = searchMap(index(), query, zone, mapZones);
      return { groups: hitsByZone(hits, zone), count };
    },
    [index, zone],
  );
}

/** Made with the first search: most visits to the map do without. */
function searchIndex(
  zones: ZoneTable,
  pins: readonly MapPin[],
  dropped: () => readonly DroppedItem[],
): () => readonly SearchEntry[] {
  let made: readonly SearchEntry[] | null = null;
  return () => {
    made ??= buildSearchIndex(
      mapZones.flatMap(zone => {
        const table = zones[zone.key];
        if (!table || table === "failed") return [];
        return [{ zone, items: [...table.rows, ...pinItems(pins, zone.key)] }];
      }),
      dropped(),
    );
    return made;
  };
}
