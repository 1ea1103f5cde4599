import { useDeferredValue, useMemo } from "react";
import { type DoneProgress, doneProgress } from "../../../../shared/map/done";
import type { Instants } from "../../../../shared/map/instants";
import type { MapItem } from "../../../../shared/map/items";
import { LAYER_GROUPS, type LayerGroup, type LayerKey } from "../../../../shared/map/layers";
import {
  type GroupCount,
  groupCount,
  groupShown,
  layerCounts,
} from "../../../../shared/map/visible";

/** What the panel counts in the zone on screen. */
export interface ZoneCounts {
  readonly layers: ReadonlyMap<LayerKey, number>;
  readonly groups: readonly CountedGroup[];
  readonly progress: readonly DoneProgress[];
}

export interface CountedGroup extends LayerGroup {
  readonly count: GroupCount;
  readonly on: ReturnType<typeof groupShown>;
}

export function useZoneCounts(
  items: readonly MapItem[],
  shown: ReadonlySet<LayerKey>,
  marks: Instants,
  hideDone: boolean,
): ZoneCounts {
  // What was pressed shows first.
  const counted = useDeferredValue(shown);
  const counts = useMemo(
    () => ({
      layers: layerCounts(items, counted),
      groups: LAYER_GROUPS.map(group => ({
        ...group,
        count: groupCount(group, items, counted, marks, hideDone),
      })),
      progress: doneProgress(items, marks),
    }),
    [items, counted, marks, hideDone],
  );
  const groups = counts.groups.map(group => ({ ...group, on: groupShown(group, shown) }));
  return { ...counts, groups };
}
