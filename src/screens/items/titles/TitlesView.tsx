import { useMemo } from "react";
import { mergeTitleCopies } from "../../../../shared/database/titles/title-copies";
import {
  filterTitles,
  TITLE_FILTER_DEFAULTS,
  type TitleFilters,
} from "../../../../shared/database/titles/title-filters";
import type { TitleRecord } from "../../../../shared/database/titles/titles";
import { wornTitleIds } from "../../../../shared/database/titles/worn-titles";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { countText } from "../../../../shared/database/words/words";
import { numberText } from "../../../../shared/number-words";
import { DbChip } from "../../../controls/DbChip";
import { useCharacters } from "../../../database/use-characters";
import { useDbChunk } from "../chunks";
import { useDatabaseCredit } from "../kit/credit";
import { NotReadMessage } from "../kit/NotReadMessage";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { useLinkedSearch } from "../kit/use-linked-search";
import { VirtualTable } from "../kit/VirtualTable";
import { useCharacterPage } from "../use-character-page";
import { OwnedTitles } from "./OwnedTitles";
import { TitleFilterBar } from "./TitleFilterBar";
import { TitleHead, TitleRow } from "./TitleRow";
import "./titles.css";

const TITLES_CREDIT = sourceNote(
  "Titles: two of the community’s tables of the Global client · slot icons by NC",
  "how each is earned is told in the app’s own words",
);
const memory = filterMemory<TitleFilters>(TITLE_FILTER_DEFAULTS, "sort", "hidden");

export function TitlesView() {
  useDatabaseCredit(TITLES_CREDIT);
  const chunk = useDbChunk("titles");
  if (chunk === "failed") return <NotReadMessage what="titles" />;
  return chunk && <Titles rows={chunk.rows} />;
}

function Titles({ rows }: { readonly rows: readonly TitleRecord[] }) {
  const { filters, isFiltered, change, clear, searchFor } = useSectionFilters(memory);
  useLinkedSearch(searchFor);
  const { mainCharacter } = useCharacters();
  const character = useCharacterPage(mainCharacter);
  const worn = useMemo(() => wornTitleIds(rows, character), [rows, character]);

  const titles = mergeTitleCopies(rows);
  const visible = useMemo(() => titles.filter(title => title.visible).length, [titles]);
  const shown = useMemo(() => filterTitles(titles, filters, worn), [titles, filters, worn]);
  const { hidden } = filters;
  const count = countText(shown.length, hidden ? titles.length : visible, "title", "titles");

  return (
    <>
      <TitleFilterBar
        titles={titles}
        filters={filters}
        onChange={change}
        onClear={isFiltered && clear}
      />
      {character && (
        <OwnedTitles
          character={character}
          worn={worn.size}
          isWornOnly={filters.worn}
          onWornOnly={isOn => change({ worn: isOn })}
        />
      )}
      <SectionMain>
        <CountLine count={hidden ? count : `${count} the game’s window shows`}>
          <DbChip
            on={hidden}
            title="Titles the game’s own window hides (unused, internal or event leftovers)"
            onClick={() => change({ hidden: !hidden })}
          >
            {hidden ? "Hide" : "Show"} the {numberText(titles.length - visible)} hidden ones
          </DbChip>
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
