import {
  NPC_MARKS,
  NPC_SORTS,
  type NpcFilters,
  type NpcMark,
} from "../../../../shared/database/npcs/npc-filters";
import { NPC_CATEGORIES } from "../../../../shared/database/npcs/npcs";
import { ListBox, type ListBoxGroup } from "../../../controls/ListBox";
import {
  ChipGroup,
  ChipRow,
  ChoiceChips,
  FilterSearch,
  Filters,
  FilterTools,
  SortBox,
  SwitchChip,
} from "../kit/Filters";
import type { SectionFilters } from "../kit/section-filters";

const CATEGORIES: readonly ListBoxGroup<NpcFilters["category"]>[] = [
  {
    choices: [
      { value: "all", label: "Any category" },
      { value: "Field", label: "Field bosses" },
      ...NPC_CATEGORIES.map(category => ({ value: category, label: category })),
    ],
  },
];

interface NpcFilterBarProps extends SectionFilters<NpcFilters> {
  /** Whether it is known by now who drops what. */
  readonly hasDrops: boolean;
}

export function NpcFilterBar({ hasDrops, field, isFiltered, clear }: NpcFilterBarProps) {
  const choices = (Object.keys(NPC_MARKS) as NpcMark[]).map(mark => ({
    value: mark,
    label: NPC_MARKS[mark],
    disabled: mark === "drops" && !hasDrops,
  }));
  return (
    <Filters>
      <FilterTools isFiltered={isFiltered} onClear={clear}>
        <FilterSearch
          {...field("query")}
          placeholder="Search a name or an id"
          label="Search NPCs and monsters by name or id"
          width={280}
        />
        <ListBox label="Category" groups={CATEGORIES} width={196} {...field("category")} />
        <SortBox sorts={NPC_SORTS} width={180} {...field("sort")} />
      </FilterTools>
      <ChipRow>
        <ChipGroup label="Show only" caption="Only">
          <ChoiceChips choices={choices} {...field("marks")} />
          <SwitchChip
            title="Training dummies and stand-ins, left out until asked for"
            {...field("dummies")}
          >
            Stand-ins too
          </SwitchChip>
        </ChipGroup>
      </ChipRow>
    </Filters>
  );
}
