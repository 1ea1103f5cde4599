import { allows } from "../../../../shared/database/list/choices";
import {
  WORLD_OBJECT_SORTS,
  type WorldObjectFilters,
} from "../../../../shared/database/places/world-object-filters";
import { WORLD_OBJECT_KIND_CHIPS } from "../../../../shared/database/places/world-object-words";
import {
  WORLD_OBJECT_KINDS,
  type WorldObject,
} from "../../../../shared/database/places/world-objects";
import { zoneName } from "../../../../shared/database/words/zone-names";
import { MAP_ZONES } from "../../../../shared/map/zones";
import { SearchBox } from "../../../controls/SearchBox";
import { ChipGroup, ChipRow, ChoiceChips, Filters, FilterTools, SortBox } from "../kit/Filters";

interface WorldObjectFilterBarProps {
  readonly rows: readonly WorldObject[];
  readonly filters: WorldObjectFilters;
  readonly onChange: (part: Partial<WorldObjectFilters>) => void;
  /** Only while there is something to clear. */
  readonly onClear: false | (() => void);
}

export function WorldObjectFilterBar(props: WorldObjectFilterBarProps) {
  const { rows, filters, onChange, onClear } = props;
  const { query, zones, kinds, sort } = filters;
  const inZones = rows.filter(({ zone }) => allows(zones, zone));
  return (
    <Filters>
      <FilterTools onClear={onClear}>
        <SearchBox
          value={query}
          onSearch={text => onChange({ query: text })}
          placeholder="Search a place, an area or a kind"
          label="Search world objects"
          width={280}
        />
        <SortBox
          sorts={WORLD_OBJECT_SORTS}
          value={sort}
          onChange={choice => onChange({ sort: choice })}
          width={180}
        />
      </FilterTools>
      <ChipRow>
        <ChipGroup label="Zone" caption="Zone">
          <ChoiceChips
            choices={MAP_ZONES.filter(key => rows.some(({ zone }) => zone === key)).map(key => ({
              value: key,
              label: zoneName(key),
            }))}
            chosen={zones}
            // An area belongs to its zone.
            onChange={chosen => onChange({ zones: chosen, area: null })}
          />
        </ChipGroup>
        <ChipGroup label="Kind" caption="Kind">
          <ChoiceChips
            choices={WORLD_OBJECT_KINDS.map(key => ({
              value: key,
              label: WORLD_OBJECT_KIND_CHIPS[key],
              count: inZones.filter(({ kind }) => kind === key).length,
              title: key === "trace" ? "Empyrean traces: what the monoliths ask for" : undefined,
            }))}
            chosen={kinds}
            onChange={chosen => onChange({ kinds: chosen })}
          />
        </ChipGroup>
      </ChipRow>
    </Filters>
  );
}
