import { useMemo } from "react";
import { allows, valueCounts } from "../../../../shared/database/list/choices";
import {
  WORLD_OBJECT_SORTS,
  type WorldObjectFilters,
} from "../../../../shared/database/places/world-object-filters";
import { worldObjectKindChip } from "../../../../shared/database/places/world-object-words";
import {
  WORLD_OBJECT_KINDS,
  type WorldObject,
} from "../../../../shared/database/places/world-objects";
import { zoneName } from "../../../../shared/database/words/zone-names";
import { MAP_ZONES } from "../../../../shared/map/zones";
import {
  ChipGroup,
  ChipRow,
  ChoiceChips,
  FilterSearch,
  Filters,
  FilterTools,
  SortBox,
} from "../kit/Filters";
import type { SectionFilters } from "../kit/section-filters";

interface WorldObjectFilterBarProps extends SectionFilters<WorldObjectFilters> {
  readonly rows: readonly WorldObject[];
}

export function WorldObjectFilterBar(props: WorldObjectFilterBarProps) {
  const { rows, filters, field, change, isFiltered, clear } = props;
  const { zones } = filters;
  // A letter typed leaves both as they are, and there are thousands of places.
  const present = useMemo(
    () => MAP_ZONES.filter(key => rows.some(({ zone }) => zone === key)),
    [rows],
  );
  const counts = useMemo(() => {
    const inZones = rows.filter(({ zone }) => allows(zones, zone));
    return new Map(valueCounts(inZones, ({ kind }) => kind).map(it => [it.value, it.count]));
  }, [rows, zones]);
  return (
    <Filters>
      <FilterTools isFiltered={isFiltered} onClear={clear}>
        <FilterSearch
          {...field("query")}
          placeholder="Search a place, an area or a kind"
          label="Search world objects"
          width={280}
        />
        <SortBox sorts={WORLD_OBJECT_SORTS} width={180} {...field("sort")} />
      </FilterTools>
      <ChipRow>
        <ChipGroup label="Zone" caption="Zone">
          <ChoiceChips
            choices={present.map(key => ({ value: key, label: zoneName(key) }))}
            value={zones}
            // An area belongs to its zone.
            onChange={chosen => change({ zones: chosen, area: null })}
          />
        </ChipGroup>
        <ChipGroup label="Kind" caption="Kind">
          <ChoiceChips
            choices={WORLD_OBJECT_KINDS.map(key => ({
              value: key,
              label: worldObjectKindChip(key),
              count: counts.get(key) ?? 0,
              title: key === "trace" ? "Empyrean traces: what the monoliths ask for" : undefined,
            }))}
            {...field("kinds")}
          />
        </ChipGroup>
      </ChipRow>
    </Filters>
  );
}
