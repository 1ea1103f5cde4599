import { useMemo } from "react";
import { useNavigate } from "react-router";
import type { DbChunks } from "../../../../shared/database/chunks";
import {
  BOSS_FILTER_DEFAULTS,
  type BossFilters,
  filterAwakening,
} from "../../../../shared/database/dungeons/boss-filters";
import { sourceNote } from "../../../../shared/database/words/source-note";
import { countText, joined } from "../../../../shared/database/words/words";
import { numberText } from "../../../../shared/words/numbers";
import { useKeptScroll } from "../../../controls/use-kept-scroll";
import { dbLink } from "../../../database/links";
import { DB_CHUNKS } from "../chunks";
import { loaded } from "../kit/loaded";
import { CountLine, SectionMain } from "../kit/SectionMain";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { VirtualList } from "../kit/VirtualList";
import { BossToolbar } from "./BossToolbar";
import { Tower } from "./Tower";
import "./awakening.css";

const AWAKENING_CREDIT = sourceNote(
  "The community’s dungeon and NPC tables · monster pictures as the community shares them",
);
const memory = filterMemory<BossFilters>(BOSS_FILTER_DEFAULTS);

export const AwakeningView = loaded(
  DB_CHUNKS.awakening,
  { what: "Awakening towers", credit: AWAKENING_CREDIT },
  Awakening,
);

function Awakening({ rows: towers }: DbChunks["awakening"]) {
  const navigate = useNavigate();
  const { filters, field, clear } = useSectionFilters(memory);
  const shown = useMemo(() => filterAwakening(towers, filters), [towers, filters]);
  const keptScroll = useKeptScroll("Awakening towers", filters.query);
  const tiers = towers.flatMap(tower => tower.tiers);
  const unconfirmed = tiers.filter(tier => tier.unconfirmed).length;
  const confirmed = numberText(tiers.length - unconfirmed);

  return (
    <>
      <BossToolbar
        field={field}
        placeholder="Search a tower, a boss or a tier"
        label="Search Awakening towers"
        flagged={`Leave out the ${unconfirmed} Insane, Hell and Doom tiers Global has not shown`}
      />
      <SectionMain>
        <CountLine
          count={joined(
            countText(shown.length, towers.length, "tower", "towers"),
            `${confirmed} tiers confirmed on Global, ${unconfirmed} not`,
          )}
        >
          Click a tier for its boss’s rows on NPCs
        </CountLine>
        {shown.length > 0 ? (
          <ul ref={keptScroll} className="db-towers" aria-label="Awakening towers">
            {shown.map(tower => (
              <li key={tower.tower}>
                <Tower tower={tower} onPick={name => void navigate(dbLink("npcs", name))} />
              </li>
            ))}
          </ul>
        ) : (
          <VirtualList
            rows={shown}
            rowKey={({ tower }) => tower}
            label="Awakening towers"
            row={() => null}
            empty="No tower matches this search."
            onClear={clear}
          />
        )}
      </SectionMain>
    </>
  );
}
