import { useMemo } from "react";
import type { DbChunks } from "../../../../shared/database/chunks";
import { mergeTitleCopies } from "../../../../shared/database/titles/title-copies";
import {
  filterTitles,
  TITLE_FILTER_DEFAULTS,
  type TitleFilters,
} from "../../../../shared/database/titles/title-filters";
import { wornTitleIds } from "../../../../shared/database/titles/worn-titles";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { countText } from "../../../../shared/database/words/words";
import { numberText } from "../../../../shared/words/numbers";
import { DB_CHUNKS } from "../chunks";
import { SwitchChip } from "../kit/Filters";
import { loaded } from "../kit/loaded";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { VirtualTable } from "../kit/VirtualTable";
import type { SectionProps } from "../section-props";
import { useCharacters } from "../use-characters";
import { OwnedTitles } from "./OwnedTitles";
import { TitleFilterBar } from "./TitleFilterBar";
import { TitleHead, TitleRow } from "./TitleRow";
import { useCharacterPage } from "./use-character-page";
import "./titles.css";

const TITLES_CREDIT = sourceNote(
  "Titles: two of the community’s tables of the Global client · slot icons by NC",
  "how each is earned is told in the app’s own words",
);
const memory = filterMemory<TitleFilters>(TITLE_FILTER_DEFAULTS, {
  lasting: ["hidden"],
});

export function TitlesView(props: SectionProps) {
  // Asked while the titles load, so that what the main character owns has its place from the start.
  useCharacters();
  return <LoadedTitles {...props} />;
}

const LoadedTitles = loaded(DB_CHUNKS.titles, { what: "titles", credit: TITLES_CREDIT }, Titles);

function Titles({ rows }: DbChunks["titles"]) {
  const section = useSectionFilters(memory);
  const { filters, field, clear } = section;
  const { mainCharacter } = useCharacters();
  const { page: character, isReading } = useCharacterPage(mainCharacter);
  const worn = useMemo(() => wornTitleIds(rows, character), [rows, character]);

  const titles = mergeTitleCopies(rows);
  const visible = useMemo(() => titles.filter(title => title.visible).length, [titles]);
  const shown = useMemo(() => filterTitles(titles, filters, worn), [titles, filters, worn]);
  const { hidden } = filters;
  const count = countText(shown.length, hidden ? titles.length : visible, "title", "titles");

  return (
    <>
      <TitleFilterBar titles={titles} {...section} />
      {(character || isReading) && (
        <OwnedTitles character={character} worn={worn.size} wornOnly={field("worn")} />
      )}
      <SectionMain>
        <CountLine count={hidden ? count : `${count} the game’s window shows`}>
          <SwitchChip
            title="Titles the game’s own window hides (unused, internal or event leftovers)"
            {...field("hidden")}
          >
            {hidden ? "Hide" : "Show"} the {numberText(titles.length - visible)} hidden ones
          </SwitchChip>
        </CountLine>
        <VirtualTable
          className="db-titles"
          rows={shown}
          rowKey={title => title.id}
          label="Titles"
          head={<TitleHead sort={filters.sort} />}
          row={title => <TitleRow title={title} worn={worn} wearer={character?.name ?? null} />}
          empty="No title matches these filters."
          onClear={clear}
        />
      </SectionMain>
    </>
  );
}
