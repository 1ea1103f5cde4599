import {
  NPC_MARKS,
  NPC_SORTS,
  type NpcFilters,
  type NpcMark,
} from "../../../../shared/database/npcs/npc-filters";
import { NPC_CATEGORIES } from "../../../../shared/database/npcs/npcs";
import { DbChip } from "../../../controls/DbChip";
import { ListBox, type ListBoxGroup } from "../../../controls/ListBox";
import { SearchBox } from "../../../controls/SearchBox";
import { ChipGroup, ChipRow, ChoiceChips, Filters, FilterTools, SortBox } from "../kit/Filters";

const CATEGORIES: readonly ListBoxGroup<NpcFilters["category"]>[] = [
  {
    choices: [
      { value: "all", label: "Any category" },
      { value: "Field", label: "Field bosses" },
      ...NPC_CATEGORIES.map(category => ({ value: category, label: category })),
    ],
  },
];

interface NpcFilterBarProps {
  readonly filters: NpcFilters;
  /** Whether it is known by now who drops what. */
  readonly hasDrops: boolean;
  readonly onChange: (part: Partial<NpcFilters>) => void;
  readonly onClear: () => void;
}

export function NpcFilterBar({ filters, hasDrops, onChange, onClear }: NpcFilterBarProps) {
  const { query, marks, category, dummies, sort } = filters;
  const isFiltered = query !== "" || marks.length > 0 || category !== "all";
  const choices = (Object.keys(NPC_MARKS) as NpcMark[]).map(mark => ({
    value: mark,
    label: NPC_MARKS[mark],
    disabled: mark === "drops" && !hasDrops,
  }));
  return (
    <Filters>
      <FilterTools onClear={isFiltered && onClear}>
        <SearchBox
          value={query}
          onSearch={text => onChange({ query: text })}
          placeholder="Search a name or an id"
          label="Search NPCs and monsters by name or id"
          width={280}
        />
        <ListBox
          label="Category"
          value={category}
          groups={CATEGORIES}
          onChange={choice => onChange({ category: choice })}
          width={196}
        />
        <SortBox
          sorts={NPC_SORTS}
          value={sort}
          onChange={choice => onChange({ sort: choice })}
          width={180}
        />
      </FilterTools>
      <ChipRow>
        <ChipGroup label="Show only" caption="Only">
          <ChoiceChips
            choices={choices}
            chosen={marks}
            onChange={chosen => onChange({ marks: chosen })}
          />
          <DbChip
            on={dummies}
            title="Training dummies and stand-ins, left out until asked for"
            onClick={() => onChange({ dummies: !dummies })}
          >
            Stand-ins too
          </DbChip>
        </ChipGroup>
      </ChipRow>
    </Filters>
  );
}
