import { useDeferredValue, useMemo } from "react";
import { type DoneProgress, doneProgress } from "../../../../shared/map/done";
import type { Instants } from "../../../../shared/map/instants";
import { layerKeyOfItem, type MapItem } from "../../../../shared/map/items";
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
  // Each layer pressed has them counted anew: only once are all of a zone's thousands gone through.
  const members = useMemo(
    () =>
      LAYER_GROUPS.map(({ layers }) => {
        const keys = new Set(layers.map(({ key }) => key));
        return items.filter(item => keys.has(layerKeyOfItem(item)));
      }),
    [items],
  );
  const progress = useMemo(() => doneProgress(items, marks), [items, marks]);
  const counts = useMemo(
    () => ({
      layers: layerCounts(items, counted),
      groups: LAYER_GROUPS.map((group, place) => ({
        ...group,
        count: groupCount(group, members[place] ?? [], counted, marks, hideDone),
      })),
    }),
    [items, members, counted, marks, hideDone],
  );
  const groups = counts.groups.map(group => ({ ...group, on: groupShown(group, shown) }));
  return { ...counts, groups, progress };
}
