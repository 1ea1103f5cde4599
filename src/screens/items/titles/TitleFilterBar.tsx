import { valueCounts } from "../../../../shared/database/list/choices";
import type { MergedTitle } from "../../../../shared/database/titles/title-copies";
import { TITLE_SORTS, type TitleFilters } from "../../../../shared/database/titles/title-filters";
import { TITLE_SLOTS, type TitleSlotKey } from "../../../../shared/database/titles/title-words";
import { FACTIONS } from "../../../../shared/database/words/factions";
import { presentGrades } from "../../../../shared/database/words/grades";
import { numberText } from "../../../../shared/number-words";
import { ListBox } from "../../../controls/ListBox";
import { SearchBox } from "../../../controls/SearchBox";
import {
  ChipGroup,
  ChipRow,
  ChoiceChips,
  Filters,
  FilterTools,
  GradeChips,
  SortBox,
} from "../kit/Filters";

const SLOTS = (Object.keys(TITLE_SLOTS) as TitleSlotKey[]).map(slot => ({
  value: slot,
  label: TITLE_SLOTS[slot],
}));

interface TitleFilterBarProps {
  readonly titles: readonly MergedTitle[];
  readonly filters: TitleFilters;
  readonly onChange: (part: Partial<TitleFilters>) => void;
  /** Only while there is something to clear. */
  readonly onClear: false | (() => void);
}

export function TitleFilterBar({ titles, filters, onChange, onClear }: TitleFilterBarProps) {
  const { query, slots, grades, factions, kind, sort } = filters;
  const kinds = valueCounts(titles, title => title.kind).map(({ value, count }) => ({
    value,
    label: `${value} (${numberText(count)})`,
  }));
  return (
    <Filters>
      <FilterTools onClear={onClear}>
        <SearchBox
          value={query}
          onSearch={text => onChange({ query: text })}
          placeholder="Search a title, a stat or a deed"
          label="Search titles by name, stat or how they are earned"
          width={280}
        />
        <ListBox
          label="Kind"
          value={kind}
          groups={[{ choices: [{ value: "all", label: "Every kind of deed" }, ...kinds] }]}
          onChange={choice => onChange({ kind: choice })}
          width={210}
        />
        <SortBox
          sorts={TITLE_SORTS}
          value={sort}
          onChange={choice => onChange({ sort: choice })}
          width={180}
        />
      </FilterTools>
      <ChipRow>
        <ChipGroup label="Slot" caption="Slot">
          <ChoiceChips
            choices={SLOTS}
            chosen={slots}
            onChange={chosen => onChange({ slots: chosen })}
          />
        </ChipGroup>
        <ChipGroup label="Faction" caption="Faction">
          <ChoiceChips
            choices={FACTIONS.map(faction => ({
              value: faction,
              label: faction,
              title: `The ${faction} titles, the ones both factions hold among them`,
            }))}
            chosen={factions}
            onChange={chosen => onChange({ factions: chosen })}
          />
        </ChipGroup>
        <GradeChips
          grades={presentGrades(titles)}
          chosen={grades}
          onChange={chosen => onChange({ grades: chosen })}
        />
      </ChipRow>
    </Filters>
  );
}
