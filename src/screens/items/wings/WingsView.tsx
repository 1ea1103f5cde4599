import { useMemo } from "react";
import type { DbChunks } from "../../../../shared/database/chunks";
import type { WingRecord } from "../../../../shared/database/looks/looks";
import {
  filterWings,
  WING_FILTER_DEFAULTS,
  type WingFilters,
  wingLine,
} from "../../../../shared/database/looks/wings";
import { presentGrades } from "../../../../shared/database/words/grades";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { countText } from "../../../../shared/database/words/words";
import { DB_CHUNKS } from "../chunks";
import { ChipRow, FilterSearch, Filters, FilterTools, GradeChips } from "../kit/Filters";
import { loaded } from "../kit/loaded";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { pickMemory, usePicked } from "../kit/use-picked";
import { VirtualGrid } from "../kit/VirtualGrid";
import { LOOKS_SOURCE } from "../looks/credit";
import { LookDrawer } from "../looks/LookDrawer";
import { LookFacts } from "../looks/LookFacts";
import { LookTile } from "../looks/LookTile";

const WINGS_CREDIT = sourceNote(`Wings: ${LOOKS_SOURCE}`);
const memory = filterMemory<WingFilters>(WING_FILTER_DEFAULTS);
const PICK = pickMemory<WingRecord>(({ id }) => id);

export const WingsView = loaded(DB_CHUNKS.wings, { what: "wings", credit: WINGS_CREDIT }, Wings);

function Wings({ rows }: DbChunks["wings"]) {
  const { filters, field, isFiltered, clear } = useSectionFilters(memory);
  const { picked, picking, close } = usePicked(PICK, rows);
  const shown = useMemo(() => filterWings(rows, filters), [rows, filters]);

  return (
    <>
      <Filters>
        <FilterTools isFiltered={isFiltered} onClear={clear}>
          <FilterSearch
            {...field("query")}
            placeholder="Search a wing or a source"
            label="Search wings"
            width={280}
          />
        </FilterTools>
        <ChipRow>
          <GradeChips grades={presentGrades(rows)} {...field("grades")} />
        </ChipRow>
      </Filters>
      <SectionMain
        drawer={
          picked && (
            <LookDrawer
              key={picked.id}
              kind="wing"
              look={picked}
              about={wingLine(picked)}
              onClose={close}
            >
              <LookFacts sources={picked.sources} />
            </LookDrawer>
          )
        }
      >
        <CountLine count={countText(shown.length, rows.length, "wing", "wings")}>
          Each wing’s official card on hover; a click keeps it open
        </CountLine>
        <VirtualGrid
          rows={shown}
          rowKey={wing => wing.id}
          label="Wings"
          minWidth={210}
          height={150}
          card={wing => (
            <LookTile
              look={wing}
              name={wing.name}
              about={wingLine(wing)}
              hint="Click to keep its card open"
              size={64}
              {...picking(wing)}
            >
              <span className="db-about">
                {wing.sources.join(", ") || "Source not on the card"}
              </span>
            </LookTile>
          )}
          empty="No wing matches these filters."
          onClear={clear}
        />
      </SectionMain>
    </>
  );
}
