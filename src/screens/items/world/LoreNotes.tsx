/*
 * Lists the lore notes in a table with a text search and region chips, and gives each note a hover
 * card with its quest, series, length and zone. The filters sit in a module-level memory, and
 * filterLoreNotes turns them and the full list into the shown rows. Region counts are taken over
 * the full list, so they stay put while the reader filters; the count line sets the shown number
 * against the total. The filter bar and the table are given the same clear action.
 */
import { useMemo } from "react";
import { valueCounts } from "../../../../shared/database/list/choices";
import { cardSource } from "../../../../shared/database/words/source-note";
import { countText } from "../../../../shared/database/words/words";
import { zoneName } from "../../../../shared/database/words/zone-names";
import type { LoreNote } from "../../../../shared/database/world/lore";
import {
  filterLoreNotes,
  LORE_NOTE_FILTER_DEFAULTS,
  type LoreNoteFilters,
  lengthText,
  loreNoteLine,
  seriesText,
} from "../../../../shared/database/world/lore-notes";
import { numberText } from "../../../../shared/words/numbers";
import { CardHead } from "../../../controls/CardHead";
import { CardHint, FactRows } from "../../../database/CardParts";
import { DbRow } from "../kit/DbRow";
import {
  ChipGroup,
  ChipRow,
  ChoiceChips,
  FilterSearch,
  Filters,
  FilterTools,
} from "../kit/Filters";
import { RowName } from "../kit/RowName";
import { CountLine } from "../kit/SectionMain";
import { filterMemory, useFilters } from "../kit/section-filters";
import { TextCell } from "../kit/TextCell";
import { VirtualTable } from "../kit/VirtualTable";

/**
 * The start values come from the module that also holds filterLoreNotes, so a new filter is added
 * there and gets its control here.
 */
const memory = filterMemory<LoreNoteFilters>(LORE_NOTE_FILTER_DEFAULTS);

/** Where every lore note of the game lies. */
export function LoreNotes({ notes }: { readonly notes: readonly LoreNote[] }) {
  // field("query") and field("regions") return the props that tie a control to that part of the
  // filters, so the controls need no state or handlers of their own.
  const { filters, field, isFiltered, clear } = useFilters(memory);
  // The memo depends on the filters object as a whole, so a change to the query or to the regions
  // runs the filter again, while a render with the same notes and filters reuses the last list.
  const shown = useMemo(() => filterLoreNotes(notes, filters), [notes, filters]);
  return (
    <>
      <h3>The lore notes · {numberText(notes.length)}</h3>
      <p className="db-world-note">
        Every note the game’s Lore Library lists for the Global zones: its title, where it is read,
        the quest that leads to it and its length; the notes’ text is the game’s to read in game.
      </p>
      <Filters>
        <FilterTools isFiltered={isFiltered} onClear={clear}>
          <FilterSearch
            {...field("query")}
            placeholder="Search a note, a quest or a series"
            label="Search the lore notes"
            width={280}
          />
        </FilterTools>
        <ChipRow>
          <ChipGroup label="Region" caption="Region">
            <ChoiceChips
              choices={valueCounts(notes, ({ region }) => region)}
              {...field("regions")}
            />
          </ChipGroup>
        </ChipRow>
      </Filters>
      <CountLine count={countText(shown.length, notes.length, "note", "notes")} />
      <VirtualTable
        within
        className="db-notes"
        rows={shown}
        rowKey={({ key }) => key}
        label="Lore notes"
        head={
          <>
            <span>Note</span>
            <span>Read in</span>
            <span>Quest</span>
            <span className="num">Words</span>
          </>
        }
        row={note => (
          <DbRow>
            <RowName
              card={() => <NoteCard note={note} />}
              name={note.title}
              about={loreNoteLine(note) || note.region}
            />
            <TextCell text={note.region} />
            <TextCell text={note.quest} />
            <span className="num">{note.words === null ? "—" : numberText(note.words)}</span>
          </DbRow>
        )}
        empty="No note matches these filters."
        onClear={clear}
      />
    </>
  );
}

/**
 * The table row puts loreNoteLine under the title and falls back to the region when that line is
 * empty; the card puts the region there and spells the rest out as facts. A note without a zone
 * passes its falsy value on, so zoneName is called just for a zone that exists.
 */
function NoteCard({ note }: { readonly note: LoreNote }) {
  const { title, region, quest, zone } = note;
  return (
    <>
      <CardHead pic={null} name={title} about={region} />
      <FactRows
        rows={[
          ["Quest", quest],
          ["Series", seriesText(note)],
          ["Length", lengthText(note)],
          ["On the map", zone && zoneName(zone)],
        ]}
      />
      <CardHint>
        {cardSource(
          "As the community reads the Global client; the text is the game’s to read in game",
        )}
      </CardHint>
    </>
  );
}
