import { useMemo } from "react";
import { useNavigate } from "react-router";
import type { DbChunks } from "../../../../shared/database/chunks";
import {
  BOSS_FILTER_DEFAULTS,
  type BossFilters,
  filterNightmare,
} from "../../../../shared/database/dungeons/boss-filters";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { countText, joined } from "../../../../shared/database/words/words";
import { dbLink } from "../../../database/links";
import { DB_CHUNKS } from "../chunks";
import { loaded } from "../kit/loaded";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { VirtualGrid } from "../kit/VirtualGrid";
import { BossToolbar } from "./BossToolbar";
import { NightmareTile } from "./NightmareTile";

const NIGHTMARE_CREDIT = sourceNote(
  "The community’s NPC table and client tables · the Global list of 26 bosses as the community reads it · monster pictures as the community shares them",
);
const memory = filterMemory<BossFilters>(BOSS_FILTER_DEFAULTS);

export const NightmareView = loaded(
  DB_CHUNKS.nightmare,
  { what: "Nightmare bosses", credit: NIGHTMARE_CREDIT },
  Nightmare,
);

function Nightmare({ rows }: DbChunks["nightmare"]) {
  const navigate = useNavigate();
  const { filters, field, clear } = useSectionFilters(memory);
  const shown = useMemo(() => filterNightmare(rows, filters), [rows, filters]);
  const confirmed = rows.filter(({ unconfirmed }) => !unconfirmed).length;

  return (
    <>
      <BossToolbar
        field={field}
        placeholder="Search a boss or a zone"
        label="Search Nightmare bosses"
        flagged={`Leave out the ${rows.length - confirmed} bosses the Global list of ${confirmed} lacks`}
      />
      <SectionMain>
        <CountLine
          count={joined(
            countText(shown.length, rows.length, "boss", "bosses"),
            `${confirmed} confirmed on Global, each at Level 1 to 10`,
          )}
        >
          Click a boss for its rows on NPCs
        </CountLine>
        <VirtualGrid
          rows={shown}
          rowKey={boss => boss.name}
          label="Nightmare bosses"
          minWidth={244}
          height={114}
          card={boss => (
            <NightmareTile boss={boss} onPick={() => void navigate(dbLink("npcs", boss.name))} />
          )}
          empty="No boss matches this search."
          onClear={clear}
        />
      </SectionMain>
    </>
  );
}
