import { useMemo } from "react";
import { useNavigate } from "react-router";
import type { DbChunks } from "../../../../shared/database/chunks";
import { dungeonByVariant } from "../../../../shared/database/dungeons/dungeon-variants";
import {
  filterWorldObjects,
  WORLD_OBJECT_FILTER_DEFAULTS,
  type WorldObjectFilters,
} from "../../../../shared/database/places/world-object-filters";
import { worldObjectFacts } from "../../../../shared/database/places/world-object-words";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { countText } from "../../../../shared/database/words/words";
import { mapRowLink } from "../../../database/links";
import { DB_CHUNKS, useDbRows } from "../chunks";
import { loaded } from "../kit/loaded";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { VirtualTable } from "../kit/VirtualTable";
import { TraceAreas } from "./TraceAreas";
import { WorldObjectFilterBar } from "./WorldObjectFilterBar";
import { WorldObjectHead, WorldObjectRow } from "./WorldObjectRow";
import "./places.css";

const WORLD_OBJECTS_CREDIT = sourceNote(
  "Places: the Interactive Map’s, from the community’s open map data under its non-commercial licence · the community’s tables of the Global client · map pins by NC",
);
const memory = filterMemory<WorldObjectFilters>(WORLD_OBJECT_FILTER_DEFAULTS);

export const WorldObjectsView = loaded(
  DB_CHUNKS["world-objects"],
  { what: "world objects", credit: WORLD_OBJECTS_CREDIT },
  WorldObjects,
);

function WorldObjects({ rows, extra }: DbChunks["world-objects"]) {
  const navigate = useNavigate();
  const section = useSectionFilters(memory);
  const { filters, change, clear } = section;
  const dungeons = dungeonByVariant(useDbRows("dungeons"));
  const shown = useMemo(() => filterWorldObjects(rows, filters), [rows, filters]);

  const { zones, area } = filters;
  const zone = zones.length === 1 ? extra?.zones.find(each => each.zone === zones[0]) : undefined;
  const pressArea = (next: string) =>
    change(next === area ? { area: null } : { area: next, kinds: ["trace"] });
  const count = countText(shown.length, rows.length, "place", "places");

  return (
    <>
      <WorldObjectFilterBar rows={rows} {...section} />
      <SectionMain drawer={zone && <TraceAreas zone={zone} chosen={area} onChoose={pressArea} />}>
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
