/*
 * Shows the skins as a grid with filters above and a drawer for the picked one. The rows arrive
 * through `loaded`, and filterSkins narrows them to `shown`, which feeds the grid and the count.
 * The choices in the filters, the number of looks and the drawer's other pieces come from the full
 * rows. Tiles and the pieces in the drawer set the same pick.
 */
import { useMemo } from "react";
import type { DbChunks } from "../../../../shared/database/chunks";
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
import { numberText } from "../../../../shared/words/numbers";
import { ListBox } from "../../../controls/ListBox";
import { DB_CHUNKS } from "../chunks";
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
import { loaded } from "../kit/loaded";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { pickMemory, usePicked } from "../kit/use-picked";
import { VirtualGrid } from "../kit/VirtualGrid";
import { LOOKS_SOURCE } from "../looks/credit";
import { LookDrawer } from "../looks/LookDrawer";
import { LookTile } from "../looks/LookTile";
import { OtherPieces } from "./OtherPieces";
import "./skins.css";

const SKINS_CREDIT = sourceNote(`Skins: ${LOOKS_SOURCE}`);
/**
 * This and PICK stand outside the component, so each mount of the view works with the same two
 * memories.
 */
const memory = filterMemory<SkinFilters>(SKIN_FILTER_DEFAULTS);
const PICK = pickMemory<SkinRecord>(({ id }) => id);
/**
 * The chips keep the order of SKIN_KINDS.
 */
const KIND_CHOICES = SKIN_KINDS.map(value => ({ value, label: SKIN_KIND_LABELS[value] }));

/**
 * Skins is a function declaration and may be named before it stands; SKINS_CREDIT is a constant
 * and must come first.
 */
export const SkinsView = loaded(DB_CHUNKS.skins, { what: "skins", credit: SKINS_CREDIT }, Skins);

function Skins({ rows }: DbChunks["skins"]) {
  // Spreading `field("slot")` into a control ties it to the filter of that name. `clear` is
  // offered twice: beside the filters and in the empty grid.
  const { filters, field, isFiltered, clear } = useSectionFilters(memory);
  // The pick is sought in `rows` and not in `shown`, so a filter that hides its tile doesn't take
  // the record from under the drawer. `pick` takes a record, for the drawer's pieces; `picking`
  // gives a tile its props.
  const { picked, pick, picking, close } = usePicked(PICK, rows);
  // A pick renders the view again without filtering again; only new rows or filters do that.
  const shown = useMemo(() => filterSkins(rows, filters), [rows, filters]);

  // Slots and grades are offered from all rows, so choosing one doesn't remove the others from the
  // choice. With 40 of 900 skins shown, the count gets 40 and 900, while its title counts the
  // looks among all 900. The drawer's key mounts a new one for each skin.
  return (
    <>
      <Filters>
        <FilterTools isFiltered={isFiltered} onClear={clear}>
          <FilterSearch
            {...field("query")}
            placeholder="Search a look, a slot or a source"
            label="Search skins"
            width={280}
          />
          <ListBox label="Slot" groups={skinSlotGroups(rows)} width={196} {...field("slot")} />
          <SortBox sorts={SKIN_SORTS} width={180} {...field("sort")} />
        </FilterTools>
        <ChipRow>
          <ChipGroup label="Kind" caption="Kind">
            <ChoiceChips choices={KIND_CHOICES} {...field("kinds")} />
          </ChipGroup>
          <GradeChips grades={presentGrades(rows)} {...field("grades")} />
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
              onClose={close}
            >
              <OtherPieces rows={rows} skin={picked} onPick={pick} />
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
              {...picking(skin)}
            />
          )}
          empty="No skin matches these filters."
          onClear={clear}
        />
      </SectionMain>
    </>
  );
}
