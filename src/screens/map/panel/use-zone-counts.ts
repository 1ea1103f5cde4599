import { useMemo } from "react";
import { type DoneProgress, doneProgress } from "../../../../shared/map/done";
import type { Instants } from "../../../../shared/map/instants";
import type { MapItem } from "../../../../shared/map/items";
import { LAYER_GROUPS, type LayerGroup, type LayerKey } from "../../../../shared/map/layers";
import { type GroupCount, groupCount, layerCounts } from "../../../../shared/map/visible";

/** What the panel counts in the zone on screen. */
export interface ZoneCounts {
  readonly layers: ReadonlyMap<LayerKey, number>;
  readonly groups: readonly CountedGroup[];
  readonly progress: readonly DoneProgress[];
}

export interface CountedGroup extends LayerGroup {
  readonly count: GroupCount;
}

export function useZoneCounts(
  items: readonly MapItem[],
  shown: ReadonlySet<LayerKey>,
  marks: Instants,
  hideDone: boolean,
): ZoneCounts {
  return useMemo(
    () => ({
      layers: layerCounts(items, shown),
      groups: LAYER_GROUPS.map(group => ({
        ...group,
        count: groupCount(group, items, shown, marks, hideDone),
      })),
      progress: doneProgress(items, marks),
    }),
    [items, shown, marks, hideDone],
  );
}
