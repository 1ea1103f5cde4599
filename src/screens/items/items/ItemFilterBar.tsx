import { useDeferredValue } from "react";
import { CLASS_NAMES } from "../../../../shared/catalog/classes";
import {
  levelChoices,
  slotChoices,
  sourceNamesByKind,
} from "../../../../shared/database/items/item-choices";
import { ITEM_SORTS, type ItemFilters } from "../../../../shared/database/items/item-filters";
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

const NO_ITEMS: readonly ItemRecord[] = [];

interface ItemFilterBarProps extends SectionFilters<ItemFilters> {
  readonly items: readonly ItemRecord[];
}

export function ItemFilterBar({ items, field, isFiltered, clear }: ItemFilterBarProps) {
  const classes = field("classes");
  // Only tooltips tell them, so the rows needn't wait for them.
  const namesOf = sourceNamesByKind(useDeferredValue(items, NO_ITEMS));
  return (
    <Filters>
      <FilterTools isFiltered={isFiltered} onClear={clear}>
        <FilterSearch
          {...field("query")}
          placeholder="Search by name, id or monster"
          label="Search items by name, id or a monster that drops them"
          width={280}
        />
        <ListBox label="Slot" groups={slotChoices(items)} width={196} {...field("slot")} />
        <ListBox label="Level" groups={levelChoices(items)} width={196} {...field("level")} />
        <SortBox sorts={ITEM_SORTS} width={196} {...field("sort")} />
      </FilterTools>
      <ChipRow>
        <ChipGroup label="Class">
          <DbChip
            on={classes.value.length === 0}
            title="Every class's items"
            onClick={() => classes.onChange([])}
          >
            All classes
          </DbChip>
          {CLASS_NAMES.map(name => (
            <ClassChip
              key={name}
              name={name}
              on={classes.value.includes(name)}
              title={`What ${withArticle(name)} can use: its own weapons, and the armour and jewellery every class wears`}
              onClick={() => classes.onChange(toggleIn(classes.value, name))}
            />
          ))}
        </ChipGroup>
      </ChipRow>
      <ChipRow>
        <GradeChips grades={GRADE_NAMES} {...field("grades")} />
        <ChipGroup label="Source" caption="Source">
          <ChoiceChips
            choices={SOURCE_KINDS.map(kind => ({
              value: kind,
              label: SOURCE_KIND_LABELS[kind],
              title: namesOf.get(kind)?.join(", ") || undefined,
            }))}
            {...field("sources")}
          />
        </ChipGroup>
      </ChipRow>
    </Filters>
  );
}
