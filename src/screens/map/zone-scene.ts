import { useMemo } from "react";
import type { Instants } from "../../../shared/map/instants";
import { type MapItem, type PinItem, pinItems } from "../../../shared/map/items";
import type { LayerKey } from "../../../shared/map/layers";
import type { MapZone } from "../../../shared/map/map-zone";
import type { MapRow } from "../../../shared/map/rows";
import type { MapSettings } from "../../../shared/map/settings";
import { alsoVisible, visibleItems } from "../../../shared/map/visible";

/** What there is in the zone on screen. Its parts stay the same objects until something changes. */
export interface ZoneScene {
  readonly zone: MapZone;
  /** The shipped markers; none until they have come. */
  readonly rows: readonly MapRow[];
  /** With the player's pins and the temporary spot. */
  readonly items: readonly MapItem[];
  /** The same by their ids. */
  readonly byId: ReadonlyMap<string, MapItem>;
  /** Those on the map. */
  readonly visible: readonly MapItem[];
  /** What a link named. It shows whatever layers do. */
  readonly goals: ReadonlySet<string>;
}

interface SceneParts extends Pick<ZoneScene, "zone" | "rows"> {
  readonly settings: MapSettings;
  readonly spot: PinItem | null;
  readonly shown: ReadonlySet<LayerKey>;
  readonly marks: Instants;
  readonly linked: readonly MapRow[];
}

export function useZoneScene(parts: SceneParts): ZoneScene {
  const { zone, rows, settings, spot, shown, marks, linked } = parts;
  const { pins, hideDone } = settings;
  const items = useMemo(
    () => [...rows, ...pinItems(pins, zone.key), ...(spot?.zone === zone.key ? [spot] : [])],
    [rows, pins, zone.key, spot],
  );
  const byId = useMemo(() => new Map(items.map(item => [item.id, item])), [items]);
  const goals = useMemo(() => new Set(linked.map(({ id }) => id)), [linked]);
  const visible = useMemo(() => {
    const named = items.filter(({ id }) => goals.has(id));
    return alsoVisible(visibleItems(items, shown, marks, hideDone), named);
  }, [items, shown, marks, hideDone, goals]);
  return { zone, rows, items, byId, visible, goals };
}
