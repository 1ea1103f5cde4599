import {
  DUNGEON_SORTS,
  type DungeonFilters,
} from "../../../../shared/database/dungeons/dungeon-filters";
import {
  dungeonKindChipText,
  dungeonKindRank,
  dungeonKindText,
} from "../../../../shared/database/dungeons/dungeon-words";
import type { DungeonKind, DungeonRecord } from "../../../../shared/database/dungeons/dungeons";
import { valueCounts } from "../../../../shared/database/list/choices";
import { numberText } from "../../../../shared/number-words";
import { DbChip } from "../../../controls/DbChip";
import { SearchBox } from "../../../controls/SearchBox";
import type { GateReading } from "../gates/gate-source";
import {
  type ChipChoice,
  ChipGroup,
  ChipRow,
  ChoiceChips,
  Filters,
  FilterTools,
  SortBox,
} from "../kit/Filters";

interface DungeonFilterBarProps {
  readonly rows: readonly DungeonRecord[];
  readonly filters: DungeonFilters;
  /** Whose item level "Open to" means. */
  readonly source: GateReading;
  readonly onChange: (part: Partial<DungeonFilters>) => void;
  /** Only while there is something to clear. */
  readonly onClear: false | (() => void);
}

export function DungeonFilterBar(props: DungeonFilterBarProps) {
  const { rows, filters, source, onChange, onClear } = props;
  const { query, kinds, gated, open, unconfirmed, sort } = filters;
  const { itemLevel, reader } = source;
  const own = itemLevel === null ? null : numberText(itemLevel);
  return (
    <Filters>
      <FilterTools onClear={onClear}>
        <SearchBox
          value={query}
          onSearch={text => onChange({ query: text })}
          placeholder="Search a dungeon or a boss"
          label="Search dungeons by name or boss"
          width={260}
        />
        <SortBox
          sorts={DUNGEON_SORTS}
          value={sort}
          onChange={choice => onChange({ sort: choice })}
          width={200}
        />
        <DbChip
          on={gated}
          title="Only the dungeons whose mode asks an item level"
          onClick={() => onChange(gated ? { gated: false, open: false } : { gated: true })}
        >
          With a gate
        </DbChip>
        <DbChip
          on={open}
          // Without an item level it can still be switched off.
          disabled={own === null && !open}
          title={
            own === null
              ? "Pick a character or type an item level in the calculator"
              : `The gated dungeons item level ${own} opens (the calculator’s)`
          }
          onClick={() => onChange(open ? { open: false } : { open: true, gated: true })}
        >
          Open to {reader?.name ?? own ?? "me"}
        </DbChip>
        <DbChip
          on={!unconfirmed}
          title="Leave out the dungeons and tiers Global has not shown"
          onClick={() => onChange({ unconfirmed: !unconfirmed })}
        >
          Confirmed only
        </DbChip>
      </FilterTools>
      <div className="db-dungeon-kinds">
        <ChipRow>
          <ChipGroup label="Kind" caption="Kind">
            <ChoiceChips
              choices={kindChoices(rows)}
              chosen={kinds}
              onChange={chosen => onChange({ kinds: chosen })}
            />
          </ChipGroup>
        </ChipRow>
      </div>
    </Filters>
  );
}

function kindChoices(rows: readonly DungeonRecord[]): readonly ChipChoice<DungeonKind>[] {
  return valueCounts(rows, ({ kind }) => kind)
    .toSorted((a, b) => dungeonKindRank(a.value) - dungeonKindRank(b.value))
    .map(({ value, count }) => {
      const [label, whole] = [dungeonKindChipText(value), dungeonKindText(value)];
      return { value, count, label, title: label === whole ? undefined : `${whole}s` };
    });
}
