import { useMemo } from "react";
import { useNavigate } from "react-router";
import { dungeonByVariant } from "../../../../shared/database/dungeons/dungeon-variants";
import {
  filterWorldObjects,
  WORLD_OBJECT_FILTER_DEFAULTS,
  type WorldObjectFilters,
} from "../../../../shared/database/places/world-object-filters";
import { worldObjectFacts } from "../../../../shared/database/places/world-object-words";
import type {
  WorldObject,
  WorldObjectsExtra,
} from "../../../../shared/database/places/world-objects";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { countText } from "../../../../shared/database/words/words";
import { mapRowLink } from "../../../database/links";
import { useDbChunk, useDbRows } from "../chunks";
import { useDatabaseCredit } from "../kit/credit";
import { NotReadMessage } from "../kit/NotReadMessage";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { useLinkedSearch } from "../kit/use-linked-search";
import { VirtualTable } from "../kit/VirtualTable";
import { TraceAreas } from "./TraceAreas";
import { WorldObjectFilterBar } from "./WorldObjectFilterBar";
import { WorldObjectHead, WorldObjectRow } from "./WorldObjectRow";
import "./monoliths.css";

const WORLD_OBJECTS_CREDIT = sourceNote(
  "Places: the Interactive Map’s, from the community’s open map data under its non-commercial licence · the community’s tables of the Global client · map pins by NC",
);
const memory = filterMemory<WorldObjectFilters>(WORLD_OBJECT_FILTER_DEFAULTS, "sort");

export function WorldObjectsView() {
  useDatabaseCredit(WORLD_OBJECTS_CREDIT);
  const chunk = useDbChunk("world-objects");
  if (chunk === "failed") return <NotReadMessage what="world objects" />;
  return chunk && <WorldObjects rows={chunk.rows} extra={chunk.extra} />;
}

interface WorldObjectsProps {
  readonly rows: readonly WorldObject[];
  readonly extra: WorldObjectsExtra | undefined;
}

function WorldObjects({ rows, extra }: WorldObjectsProps) {
  const navigate = useNavigate();
  const { filters, isFiltered, change, clear, searchFor } = useSectionFilters(memory);
  useLinkedSearch(searchFor);
  const dungeons = dungeonByVariant(useDbRows("dungeons"));
  const shown = useMemo(() => filterWorldObjects(rows, filters), [rows, filters]);

  const { zones, area } = filters;
  const zone = zones.length === 1 ? extra?.zones.find(each => each.zone === zones[0]) : undefined;
  const count = countText(shown.length, rows.length, "place", "places");

  return (
    <>
      <WorldObjectFilterBar
        rows={rows}
        filters={filters}
        onChange={change}
        onClear={isFiltered && clear}
      />
      <SectionMain
        drawer={
          zone && (
            <TraceAreas
              zone={zone}
              chosen={area}
              onChoose={next =>
                change(next === area ? { area: null } : { area: next, kinds: ["trace"] })
              }
            />
          )
        }
      >
        <CountLine count={area === null ? count : `${count} in ${area}`}>
          {zone
            ? "Click a row to show it on the map"
            : "Pick one zone for its traces by area · Click a row to show it on the map"}
        </CountLine>
        <VirtualTable
          className="db-objects"
          rows={shown}
          rowKey={({ id }) => id}
          label="World objects"
          head={<WorldObjectHead />}
          row={object => (
            <WorldObjectRow
              object={object}
              facts={worldObjectFacts(object, variant => dungeons.get(variant)?.name)}
              onPick={() => void navigate(mapRowLink({ zone: object.zone, row: object.id }))}
            />
          )}
          empty="No place matches these filters."
          onClear={clear}
        />
      </SectionMain>
    </>
  );
}
