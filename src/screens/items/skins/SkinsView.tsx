import { useMemo, useState } from "react";
import { SKIN_KINDS, type SkinRecord } from "../../../../shared/database/looks/looks";
import {
  countLooks,
  filterSkins,
  SKIN_FILTER_DEFAULTS,
  SKIN_KIND_LABELS,
  SKIN_SORTS,
  type SkinFilters,
  skinLine,
  skinSlotGroups,
} from "../../../../shared/database/looks/skins";
import { presentGrades } from "../../../../shared/database/words/grades";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { countText } from "../../../../shared/database/words/words";
import { numberText } from "../../../../shared/number-words";
import { ListBox } from "../../../controls/ListBox";
import { SearchBox } from "../../../controls/SearchBox";
import { useDbChunk } from "../chunks";
import { useDatabaseCredit } from "../kit/credit";
import {
  ChipGroup,
  ChipRow,
  ChoiceChips,
  Filters,
  FilterTools,
  GradeChips,
  SortBox,
} from "../kit/Filters";
import { NotReadMessage } from "../kit/NotReadMessage";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { useLinkedSearch } from "../kit/use-linked-search";
import { VirtualGrid } from "../kit/VirtualGrid";
import { LOOKS_SOURCE } from "../looks/credit";
import { LookDrawer } from "../looks/LookDrawer";
import { LookTile } from "../looks/LookTile";
import { OtherPieces } from "./OtherPieces";
import "./skins.css";

const SKINS_CREDIT = sourceNote(`Skins: ${LOOKS_SOURCE}`);
const memory = filterMemory<SkinFilters>(SKIN_FILTER_DEFAULTS, "sort");
const KIND_CHOICES = SKIN_KINDS.map(value => ({ value, label: SKIN_KIND_LABELS[value] }));

export function SkinsView() {
  useDatabaseCredit(SKINS_CREDIT);
  const chunk = useDbChunk("skins");
  if (chunk === "failed") return <NotReadMessage what="skins" />;
  return chunk && <Skins rows={chunk.rows} />;
}

function Skins({ rows }: { readonly rows: readonly SkinRecord[] }) {
  const { filters, isFiltered, change, clear, searchFor } = useSectionFilters(memory);
  useLinkedSearch(searchFor);
  const [pickedId, setPickedId] = useState<number | null>(null);
  const picked = rows.find(({ id }) => id === pickedId);
  const shown = useMemo(() => filterSkins(rows, filters), [rows, filters]);
  const { query, kinds, slot, grades, sort } = filters;

  return (
    <>
      <Filters>
        <FilterTools onClear={isFiltered && clear}>
          <SearchBox
            value={query}
            onSearch={text => change({ query: text })}
            placeholder="Search a look, a slot or a source"
            label="Search skins"
            width={280}
          />
          <ListBox
            label="Slot"
            value={slot}
            groups={skinSlotGroups(rows)}
            onChange={choice => change({ slot: choice })}
            width={196}
          />
          <SortBox
            sorts={SKIN_SORTS}
            value={sort}
            onChange={choice => change({ sort: choice })}
            width={180}
          />
        </FilterTools>
        <ChipRow>
          <ChipGroup label="Kind" caption="Kind">
            <ChoiceChips
              choices={KIND_CHOICES}
              chosen={kinds}
              onChange={chosen => change({ kinds: chosen })}
            />
          </ChipGroup>
          <GradeChips
            grades={presentGrades(rows)}
            chosen={grades}
            onChange={chosen => change({ grades: chosen })}
          />
        </ChipRow>
      </Filters>
      <SectionMain
        drawer={
          picked && (
            <LookDrawer
              key={picked.id}
              kind="skin"
              look={picked}
              about={skinLine(picked)}
              onClose={() => setPickedId(null)}
            >
              <OtherPieces rows={rows} skin={picked} onPick={({ id }) => setPickedId(id)} />
            </LookDrawer>
          )
        }
      >
        <CountLine
          count={countText(shown.length, rows.length, "skin", "skins")}
          title={`${numberText(countLooks(rows))} looks in all, each in its slots`}
        >
          Each skin’s official card on hover; a click keeps it open with the look’s other pieces
        </CountLine>
        <VirtualGrid
          rows={shown}
          rowKey={skin => skin.id}
          label="Skins"
          minWidth={156}
          height={138}
          card={skin => (
            <LookTile
              className="db-skin"
              look={skin}
              name={skin.look}
              about={skinLine(skin)}
              hint="Click to keep its card open with the look’s other pieces"
              size={56}
              isPicked={skin === picked}
              onPick={() => setPickedId(skin === picked ? null : skin.id)}
            />
          )}
          empty="No skin matches these filters."
          onClear={clear}
        />
      </SectionMain>
    </>
  );
}
