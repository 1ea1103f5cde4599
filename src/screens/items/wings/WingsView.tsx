import { useMemo, useState } from "react";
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
import { SearchBox } from "../../../controls/SearchBox";
import { useDbChunk } from "../chunks";
import { useDatabaseCredit } from "../kit/credit";
import { ChipRow, Filters, FilterTools, GradeChips } from "../kit/Filters";
import { NotReadMessage } from "../kit/NotReadMessage";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { useLinkedSearch } from "../kit/use-linked-search";
import { VirtualGrid } from "../kit/VirtualGrid";
import { LOOKS_SOURCE } from "../looks/credit";
import { LookDrawer } from "../looks/LookDrawer";
import { LookFacts } from "../looks/LookFacts";
import { LookTile } from "../looks/LookTile";

const WINGS_CREDIT = sourceNote(`Wings: ${LOOKS_SOURCE}`);
const memory = filterMemory<WingFilters>(WING_FILTER_DEFAULTS);

export function WingsView() {
  useDatabaseCredit(WINGS_CREDIT);
  const chunk = useDbChunk("wings");
  if (chunk === "failed") return <NotReadMessage what="wings" />;
  return chunk && <Wings rows={chunk.rows} />;
}

function Wings({ rows }: { readonly rows: readonly WingRecord[] }) {
  const { filters, isFiltered, change, clear, searchFor } = useSectionFilters(memory);
  useLinkedSearch(searchFor);
  const [pickedId, setPickedId] = useState<number | null>(null);
  const picked = rows.find(({ id }) => id === pickedId);
  const shown = useMemo(() => filterWings(rows, filters), [rows, filters]);
  const close = () => setPickedId(null);

  return (
    <>
      <Filters>
        <FilterTools onClear={isFiltered && clear}>
          <SearchBox
            value={filters.query}
            onSearch={query => change({ query })}
            placeholder="Search a wing or a source"
            label="Search wings"
            width={280}
          />
        </FilterTools>
        <ChipRow>
          <GradeChips
            grades={presentGrades(rows)}
            chosen={filters.grades}
            onChange={grades => change({ grades })}
          />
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
              isPicked={wing === picked}
              onPick={() => setPickedId(wing === picked ? null : wing.id)}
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
