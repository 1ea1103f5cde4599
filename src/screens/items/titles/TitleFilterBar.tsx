import { valueCounts } from "../../../../shared/database/list/choices";
import type { MergedTitle } from "../../../../shared/database/titles/title-copies";
import { TITLE_SORTS, type TitleFilters } from "../../../../shared/database/titles/title-filters";
import { TITLE_SLOTS, type TitleSlotKey } from "../../../../shared/database/titles/title-words";
import { FACTIONS } from "../../../../shared/database/words/factions";
import { presentGrades } from "../../../../shared/database/words/grades";
import { numberText } from "../../../../shared/words/numbers";
import { ListBox } from "../../../controls/ListBox";
import {
  ChipGroup,
  ChipRow,
  ChoiceChips,
  FilterSearch,
  Filters,
  FilterTools,
  GradeChips,
  SortBox,
} from "../kit/Filters";
import type { SectionFilters } from "../kit/section-filters";

const SLOTS = (Object.keys(TITLE_SLOTS) as TitleSlotKey[]).map(slot => ({
  value: slot,
  label: TITLE_SLOTS[slot],
}));

interface TitleFilterBarProps extends SectionFilters<TitleFilters> {
  readonly titles: readonly MergedTitle[];
}

export function TitleFilterBar({ titles, field, isFiltered, clear }: TitleFilterBarProps) {
  const kinds = valueCounts(titles, title => title.kind).map(({ value, count }) => ({
    value,
    label: `${value} (${numberText(count)})`,
  }));
  return (
    <Filters>
      <FilterTools isFiltered={isFiltered} onClear={clear}>
        <FilterSearch
          {...field("query")}
          placeholder="Search a title, a stat or a deed"
          label="Search titles by name, stat or how they are earned"
          width={280}
        />
        <ListBox
          label="Kind"
          groups={[{ choices: [{ value: "all", label: "Every kind of deed" }, ...kinds] }]}
          width={210}
          {...field("kind")}
        />
        <SortBox sorts={TITLE_SORTS} width={180} {...field("sort")} />
      </FilterTools>
      <ChipRow>
        <ChipGroup label="Slot" caption="Slot">
          <ChoiceChips choices={SLOTS} {...field("slots")} />
        </ChipGroup>
        <ChipGroup label="Faction" caption="Faction">
          <ChoiceChips
            choices={FACTIONS.map(faction => ({
              value: faction,
              label: faction,
              title: `The ${faction} titles, the ones both factions hold among them`,
            }))}
            {...field("factions")}
          />
        </ChipGroup>
        <GradeChips grades={presentGrades(titles)} {...field("grades")} />
      </ChipRow>
    </Filters>
  );
}
