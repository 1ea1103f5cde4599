import type { MapItem } from "../../../../shared/map/items";
import type { LayerKey } from "../../../../shared/map/layers";
import type { MapZone } from "../../../../shared/map/map-zone";
import type { SearchHit } from "../../../../shared/map/search-index";
import type { MapSettings } from "../../../../shared/map/settings";
import type { ZoneTable } from "../../../../shared/map/zone-table";
import type { OptimisticRecord } from "../../../records/optimistic-store";
import type { LinkInForce } from "../links/use-map-link";
import type { FindOnMap } from "../search/use-map-search";
import type { DoneMarks } from "../use-done-marks";

export interface MapPanelProps {
  readonly zone: MapZone;
  readonly record: OptimisticRecord<MapSettings>;
  /** Everything in the zone, shown or not. */
  readonly items: readonly MapItem[];
  readonly shown: ReadonlySet<LayerKey>;
  readonly done: DoneMarks;
  readonly link: LinkInForce;
  readonly zones: ZoneTable;
  readonly find: FindOnMap;
  readonly onHit: (hit: SearchHit) => void;
}
