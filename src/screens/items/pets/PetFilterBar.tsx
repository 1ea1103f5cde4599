import { valueCounts } from "../../../../shared/database/list/choices";
import { PET_SORTS, type PetFilters } from "../../../../shared/database/pets/pet-filters";
import type { PetRecord } from "../../../../shared/database/pets/pets";
import { zoneName } from "../../../../shared/database/words/zone-names";
import { MAP_ZONES } from "../../../../shared/map/zones";
import { ListBox, type ListBoxGroup } from "../../../controls/ListBox";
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

interface PetFilterBarProps extends SectionFilters<PetFilters> {
  readonly rows: readonly PetRecord[];
}

export function PetFilterBar({ rows, field, isFiltered, clear }: PetFilterBarProps) {
  return (
    <Filters>
      <FilterTools isFiltered={isFiltered} onClear={clear}>
        <FilterSearch
          {...field("query")}
          placeholder="Search a pet, a monster or a zone"
          label="Search pets by name, monster or zone"
          width={280}
        />
        <ListBox label="Place" groups={placeChoices(rows)} width={210} {...field("zone")} />
        <SortBox sorts={PET_SORTS} width={196} {...field("sort")} />
      </FilterTools>
      <ChipRow>
        <ChipGroup label="Genus" caption="Genus">
          <ChoiceChips choices={valueCounts(rows, ({ genus }) => genus)} {...field("genera")} />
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
