import { useMemo } from "react";
import type { DbChunks } from "../../../../shared/database/chunks";
import {
  filterGathering,
  GATHER_FILTER_DEFAULTS,
  type GatherFilters,
} from "../../../../shared/database/gathering/gather-filters";
import { gatherKindText } from "../../../../shared/database/gathering/gather-words";
import { GATHER_KINDS } from "../../../../shared/database/gathering/gathering";
import { valueCounts } from "../../../../shared/database/list/choices";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { countText, joined } from "../../../../shared/database/words/words";
import { numberText } from "../../../../shared/words/numbers";
import { DB_CHUNKS } from "../chunks";
import {
  ChipGroup,
  ChipRow,
  ChoiceChips,
  FilterSearch,
  Filters,
  FilterTools,
  SwitchChip,
} from "../kit/Filters";
import { loaded } from "../kit/loaded";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { VirtualTable } from "../kit/VirtualTable";
import type { SectionProps } from "../section-props";
import { GatherRow } from "./GatherRow";
import "./gathering.css";

const GATHERING_CREDIT = sourceNote(
  "Materials: the community’s tables of the Global client · the Interactive Map’s spots, from the community’s open map data under its non-commercial licence · pictures by NC",
);
const memory = filterMemory<GatherFilters>(GATHER_FILTER_DEFAULTS);

export const GatheringView = loaded(
  DB_CHUNKS.gathering,
  { what: "gathering materials", credit: GATHERING_CREDIT },
  Materials,
);

function Materials({ rows, index }: SectionProps & DbChunks["gathering"]) {
  const { filters, field, isFiltered, clear } = useSectionFilters(memory);
  const shown = useMemo(() => filterGathering(rows, filters), [rows, filters]);
  const placed = rows.filter(({ zones }) => zones.length > 0).length;
  const counts = new Map(valueCounts(rows, ({ kind }) => kind).map(it => [it.value, it.count]));

  return (
    <>
      <Filters>
        <FilterTools isFiltered={isFiltered} onClear={clear}>
          <FilterSearch
            {...field("query")}
            placeholder="Search a material or a zone"
            label="Search gathering materials"
            width={280}
          />
          <SwitchChip title="Leave out the materials no Global map places" {...field("placedOnly")}>
            Placed on a Global map
          </SwitchChip>
        </FilterTools>
        <ChipRow>
          <ChipGroup label="Kind" caption="Kind">
            <ChoiceChips
              choices={GATHER_KINDS.filter(kind => counts.has(kind)).map(kind => ({
                value: kind,
                label: gatherKindText(kind),
                count: counts.get(kind),
              }))}
              {...field("kinds")}
            />
          </ChipGroup>
        </ChipRow>
      </Filters>
      <SectionMain>
        <CountLine
          count={joined(
            countText(shown.length, rows.length, "material", "materials"),
            `${numberText(placed)} placed on a Global map`,
          )}
        >
          A zone opens the map on its gathering spots
        </CountLine>
        <VirtualTable
          className="db-gathering"
          rows={shown}
          rowKey={({ id }) => id}
          label="Gathering materials"
          head={
            <>
              <span>Material</span>
              <span>Kind</span>
              <span className="sorted">Spots</span>
              <span>Item</span>
            </>
          }
          row={material => <GatherRow material={material} index={index} />}
          empty="No material matches these filters."
          onClear={clear}
        />
      </SectionMain>
    </>
  );
}
