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
import { numberText } from "../../../../shared/words/numbers";
import { DbChip } from "../../../controls/DbChip";
import type { GateReading } from "../gates/gate-source";
import {
  type ChipChoice,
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

interface DungeonFilterBarProps extends SectionFilters<DungeonFilters> {
  readonly rows: readonly DungeonRecord[];
  /** Whose item level "Open to" means. */
  readonly source: GateReading;
}

export function DungeonFilterBar(props: DungeonFilterBarProps) {
  const { rows, source, filters, field, change, isFiltered, clear } = props;
  const { gated, open, unconfirmed } = filters;
  const { itemLevel, level, reader } = source;
  const own = itemLevel === null ? null : numberText(itemLevel);
  return (
    <Filters>
      <FilterTools isFiltered={isFiltered} onClear={clear}>
        <FilterSearch
          {...field("query")}
          placeholder="Search a dungeon or a boss"
          label="Search dungeons by name or boss"
          width={260}
        />
        <SortBox sorts={DUNGEON_SORTS} width={200} {...field("sort")} />
        <SwitchChip
          title="Only the dungeons whose mode asks an item level"
          value={gated}
          onChange={isOn => change({ gated: isOn, open: false })}
        >
          With a gate
        </SwitchChip>
        <DbChip
          on={open}
          // Without an item level it can still be switched off.
          disabled={own === null && !open}
          title={
            own === null
              ? "Pick a character or type an item level in the calculator"
              : level === null
                ? `The gated dungeons item level ${own} opens (the calculator’s)`
                : `The gated dungeons item level ${own} opens at level ${level} (the calculator’s)`
          }
          onClick={() => change({ open: !open, gated: gated || !open })}
        >
          Open to {reader?.name ?? own ?? "me"}
        </DbChip>
        <SwitchChip
          title="Leave out the dungeons and tiers Global has not shown"
          value={!unconfirmed}
          onChange={isOn => change({ unconfirmed: !isOn })}
        >
          Confirmed only
        </SwitchChip>
      </FilterTools>
      <div className="db-dungeon-kinds">
        <ChipRow>
          <ChipGroup label="Kind" caption="Kind">
            <ChoiceChips choices={kindChoices(rows)} {...field("kinds")} />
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
