import { valueCounts } from "../../../../shared/database/list/choices";
import { PET_SORTS, type PetFilters } from "../../../../shared/database/pets/pet-filters";
import type { PetRecord } from "../../../../shared/database/pets/pets";
import { zoneName } from "../../../../shared/database/words/zone-names";
import { MAP_ZONES } from "../../../../shared/map/zones";
import { ListBox, type ListBoxGroup } from "../../../controls/ListBox";
import { SearchBox } from "../../../controls/SearchBox";
import { ChipGroup, ChipRow, ChoiceChips, Filters, FilterTools, SortBox } from "../kit/Filters";

interface PetFilterBarProps {
  readonly rows: readonly PetRecord[];
  readonly filters: PetFilters;
  readonly onChange: (part: Partial<PetFilters>) => void;
  /** Only while there is something to clear. */
  readonly onClear: false | (() => void);
}

export function PetFilterBar({ rows, filters, onChange, onClear }: PetFilterBarProps) {
  const { query, genera, zone, sort } = filters;
  const counts = valueCounts(rows, ({ genus }) => genus);
  return (
    <Filters>
      <FilterTools onClear={onClear}>
        <SearchBox
          value={query}
          onSearch={text => onChange({ query: text })}
          placeholder="Search a pet, a monster or a zone"
          label="Search pets by name, monster or zone"
          width={280}
        />
        <ListBox
          label="Place"
          value={zone}
          groups={placeChoices(rows)}
          onChange={choice => onChange({ zone: choice })}
          width={210}
        />
        <SortBox
          sorts={PET_SORTS}
          value={sort}
          onChange={choice => onChange({ sort: choice })}
          width={196}
        />
      </FilterTools>
      <ChipRow>
        <ChipGroup label="Genus" caption="Genus">
          <ChoiceChips
            choices={counts.map(({ value, count }) => ({ value, label: value, count }))}
            chosen={genera}
            onChange={chosen => onChange({ genera: chosen })}
          />
        </ChipGroup>
      </ChipRow>
    </Filters>
  );
}

function placeChoices(rows: readonly PetRecord[]): readonly ListBoxGroup<PetFilters["zone"]>[] {
  const zones = MAP_ZONES.filter(zone => rows.some(pet => pet.zones.includes(zone)));
  return [
    { choices: [{ value: "all", label: "Any place" }] },
    {
      label: "Where its monsters stand",
      choices: zones.map(zone => ({ value: zone, label: zoneName(zone) })),
    },
    { choices: [{ value: "none", label: "No Global spawn known" }] },
  ];
}
