/*
 * Lists the quests in a table with a search, a sort box and chips for kind and zone, and leads
 * from a quest to its place on the map. filterQuests takes the whole filter object and returns the
 * rows to show, while the sort choice also marks the heading of its column. A quest's map value
 * decides whether its row can be picked and has a Map pill. The hover card draws on the same
 * record and adds the faction, the key and any unconfirmed note.
 */
import { useMemo } from "react";
import { useNavigate } from "react-router";
import type { DbChunks } from "../../../../shared/database/chunks";
import { valueCounts } from "../../../../shared/database/list/choices";
import { factionText } from "../../../../shared/database/words/factions";
import { countText } from "../../../../shared/database/words/words";
import { zoneName } from "../../../../shared/database/words/zone-names";
import {
  filterQuests,
  QUEST_FILTER_DEFAULTS,
  QUEST_SORTS,
  type QuestFilters,
  questLine,
} from "../../../../shared/database/world/quest-filters";
import type { QuestRecord } from "../../../../shared/database/world/quests";
import { mapIconUrl } from "../../../../shared/pictures";
import { CardHead } from "../../../controls/CardHead";
import { Icon } from "../../../controls/Icon";
import { CardHint, FactRows } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import { mapRowLink } from "../../../database/links";
import { DB_CHUNKS } from "../chunks";
import { GoLink } from "../GoLink";
import { DbRow } from "../kit/DbRow";
import {
  ChipGroup,
  ChipRow,
  ChoiceChips,
  FilterSearch,
  Filters,
  FilterTools,
  SortBox,
} from "../kit/Filters";
import { loaded } from "../kit/loaded";
import { RowName } from "../kit/RowName";
import { CountLine } from "../kit/SectionMain";
import { filterMemory, useFilters } from "../kit/section-filters";
import { TextCell } from "../kit/TextCell";
import { VirtualTable } from "../kit/VirtualTable";
import { UnconfirmedLine } from "../Unconfirmed";

const memory = filterMemory<QuestFilters>(QUEST_FILTER_DEFAULTS);

/**
 * Quests takes the rows and the extra record but no item index, as nothing in its rows or cards
 * looks up an item.
 */
export const QuestsSection = loaded(DB_CHUNKS.quests, { what: "quests" }, Quests);

/**
 * The Kind chips come from extra and are missing without it, while the rest of the screen needs
 * the rows alone. Zone chips are counted over all rows, so their numbers hold still while filters
 * change. A zone chip keeps the raw zone as its value and shows zoneName as its label, so a
 * reworded name leaves the filter value unchanged.
 */
function Quests({ rows, extra }: DbChunks["quests"]) {
  const { filters, field, isFiltered, clear } = useFilters(memory);
  // Sets the "sorted" class on the Quest heading for "name" and on the Level heading for "level";
  // any other sort marks neither.
  const { sort } = filters;
  // Keyed on the whole filters object, so a new sort or query, or a changed chip, gives a new
  // list, and other renders keep the last one.
  const shown = useMemo(() => filterQuests(rows, filters), [rows, filters]);
  return (
    <>
      <Filters>
        <FilterTools isFiltered={isFiltered} onClear={clear}>
          <FilterSearch
            {...field("query")}
            placeholder="Search a quest, an area or a zone"
            label="Search quests"
            width={280}
          />
          <SortBox sorts={QUEST_SORTS} width={180} {...field("sort")} />
          <ChipGroup label="Kind">
            <ChoiceChips
              choices={(extra?.types ?? []).map(({ type, word }) => ({ value: type, label: word }))}
              {...field("types")}
            />
          </ChipGroup>
        </FilterTools>
        <ChipRow>
          <ChipGroup label="Zone" caption="Zone">
            <ChoiceChips<string>
              choices={valueCounts(rows, ({ zone }) => zone).map(({ value, count }) => ({
                value,
                label: zoneName(value),
                count,
              }))}
              {...field("zones")}
            />
          </ChipGroup>
        </ChipRow>
      </Filters>
      <CountLine count={countText(shown.length, rows.length, "quest", "quests")}>
        Click a quest to show it on the map
      </CountLine>
      <VirtualTable
        within
        className="db-quests"
        rows={shown}
        rowKey={({ id }) => id}
        label="Quests"
        head={
          <>
            <span className={sort === "name" ? "sorted" : ""}>Quest</span>
            <span className={`num ${sort === "level" ? "sorted" : ""}`}>Level</span>
            <span>Zone</span>
            <span>Area</span>
            <span />
          </>
        }
        row={quest => <QuestRow quest={quest} />}
        empty="No quest matches these filters."
        onClear={clear}
      />
    </>
  );
}

function QuestRow({ quest }: { readonly quest: QuestRecord }) {
  const navigate = useNavigate();
  const { name, level, zone, area, map } = quest;
  // A quest without a map value has no link, so place doubles as the test for both ways to the
  // map. The row click and the pill share this one value and therefore lead to the same spot.
  const place = map && mapRowLink(map);
  // onPick is undefined, not an idle function, when there is no place, so DbRow can tell such a
  // row apart. The void drops what navigate returns, which may be a promise. A null level shows as
  // a dash, while a level of 0 would be printed.
  return (
    <DbRow onPick={place ? () => void navigate(place) : undefined}>
      <RowName
        card={() => <QuestCard quest={quest} />}
        picture={<QuestPicture quest={quest} size={30} />}
        name={name}
        about={questLine(quest)}
      />
      <span className="num">{level ?? "—"}</span>
      <TextCell text={zoneName(zone)} />
      <TextCell text={area} />
      {place && (
        <GoLink variant="pill" to={place} of={name} title="Its place on the Interactive Map">
          <Icon name="pin" />
          Map
        </GoLink>
      )}
    </DbRow>
  );
}

/**
 * The card hands level to FactRows as it is, null included, where the row puts a dash. Its click
 * hint depends on map, the same value that makes the row pickable, so the two conditions have to
 * change together.
 */
function QuestCard({ quest }: { readonly quest: QuestRecord }) {
  // The chapter has no fact row; being non-null, it brings up the paragraph on how it was derived.
  // Testing against null lets a chapter of 0 count too.
  const { id, name, level, zone, area, faction, chapter, map, unconfirmed } = quest;
  return (
    <>
      <CardHead
        pic={<QuestPicture quest={quest} size={40} />}
        name={name}
        about={questLine(quest)}
      />
      <FactRows
        rows={[
          ["Level", level],
          ["Zone", zoneName(zone)],
          ["Area", area],
          ["Faction", factionText(faction)],
          ["Key", id],
        ]}
      />
      {chapter !== null && (
        <p className="db-muted">
          The chapter is read from the quest’s key (its group of quests in one level band): the
          game’s own chapter titles are not in the data.
        </p>
      )}
      {unconfirmed && <UnconfirmedLine why={unconfirmed} />}
      {map && <CardHint>Click to show it on the map</CardHint>}
    </>
  );
}

interface QuestPictureProps {
  readonly quest: QuestRecord;
  /**
   * 30 in a table row, 40 in the hover card.
   */
  readonly size: number;
}

/**
 * Only "district" has a picture of its own here. Every other type gets the hero picture, and so
 * would a type added later until it has a case of its own.
 */
function QuestPicture({ quest: { type, name }, size }: QuestPictureProps) {
  const file = type === "district" ? "quest-district.webp" : "quest-hero.webp";
  return <DbPicture className="db-mark" src={mapIconUrl(file)} size={size} letter={name} />;
}
