import { useDeferredValue } from "react";
import { CLASS_NAMES } from "../../../../shared/catalog/classes";
import {
  levelChoices,
  slotChoices,
  sourceNamesByKind,
} from "../../../../shared/database/items/item-choices";
import {
  ITEM_SORTS,
  type ItemFilters,
  isFiltered,
} from "../../../../shared/database/items/item-filters";
import {
  GRADE_NAMES,
  type ItemRecord,
  SOURCE_KIND_LABELS,
  SOURCE_KINDS,
} from "../../../../shared/database/items/items";
import { toggleIn } from "../../../../shared/database/list/choices";
import { withArticle } from "../../../../shared/words/with-article";
import { ClassChip } from "../../../controls/ClassChip";
import { DbChip } from "../../../controls/DbChip";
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

const NO_ITEMS: readonly ItemRecord[] = [];

interface ItemFilterBarProps {
  readonly items: readonly ItemRecord[];
  readonly filters: ItemFilters;
  readonly onChange: (part: Partial<ItemFilters>) => void;
  readonly onClear: () => void;
}

export function ItemFilterBar({ items, filters, onChange, onClear }: ItemFilterBarProps) {
  const { query, classes, slot, grades, level, sources, sort } = filters;
  // Only tooltips tell them, so the rows needn't wait for them.
  const namesOf = sourceNamesByKind(useDeferredValue(items, NO_ITEMS));
  return (
    <Filters>
      <FilterTools onClear={isFiltered(filters) && onClear}>
        <SearchBox
          value={query}
          onSearch={text => onChange({ query: text })}
          placeholder="Search by name, id or monster"
          label="Search items by name, id or a monster that drops them"
          width={280}
        />
        <ListBox
          label="Slot"
          value={slot}
          groups={slotChoices(items)}
          onChange={choice => onChange({ slot: choice })}
          width={196}
        />
        <ListBox
          label="Level"
          value={level}
          groups={levelChoices(items)}
          onChange={choice => onChange({ level: choice })}
          width={196}
        />
        <SortBox
          sorts={ITEM_SORTS}
          value={sort}
          onChange={choice => onChange({ sort: choice })}
          width={196}
        />
      </FilterTools>
      <ChipRow>
        <ChipGroup label="Class">
          <DbChip
            on={classes.length === 0}
            title="Every class’s items"
            onClick={() => onChange({ classes: [] })}
          >
            All classes
          </DbChip>
          {CLASS_NAMES.map(name => (
            <ClassChip
              key={name}
              name={name}
              on={classes.includes(name)}
              title={`What ${withArticle(name)} can use: its own weapons, and the armour and jewellery every class wears`}
              onClick={() => onChange({ classes: toggleIn(classes, name) })}
            />
          ))}
        </ChipGroup>
      </ChipRow>
      <ChipRow>
        <GradeChips
          grades={GRADE_NAMES}
          chosen={grades}
          onChange={chosen => onChange({ grades: chosen })}
        />
        <ChipGroup label="Source" caption="Source">
          <ChoiceChips
            choices={SOURCE_KINDS.map(kind => ({
              value: kind,
              label: SOURCE_KIND_LABELS[kind],
              title: namesOf.get(kind)?.join(", ") || undefined,
            }))}
            chosen={sources}
            onChange={chosen => onChange({ sources: chosen })}
          />
        </ChipGroup>
      </ChipRow>
    </Filters>
  );
}
