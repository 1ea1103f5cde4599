import { sourceNote } from "../../../../shared/database/words/source-note";
import { groupPasses, searchPassTrack } from "../../../../shared/database/world/pass-groups";
import type { PassRow } from "../../../../shared/database/world/passes";
import { numberText } from "../../../../shared/number-words";
import { DbChip } from "../../../controls/DbChip";
import { SearchBox } from "../../../controls/SearchBox";
import type { ItemIndex } from "../../../database/item-index";
import { useDbChunk } from "../chunks";
import { ChipGroup, Filters, FilterTools } from "../kit/Filters";
import { NotReadMessage } from "../kit/NotReadMessage";
import { filterMemory, useSectionFilters } from "../kit/section-filters";
import { AttendanceDays } from "./AttendanceDays";
import { PassCard } from "./PassCard";
import { PassTrack } from "./PassTrack";
import "./passes.css";

/** The chosen pass, by its key, and what its track is searched for. */
const memory = filterMemory({ pass: "dawn-legion", query: "" });

interface SectionProps {
  readonly index: ItemIndex;
}

export function PassesSection({ index }: SectionProps) {
  const chunk = useDbChunk("passes");
  if (chunk === "failed") return <NotReadMessage what="passes" />;
  return chunk && <Passes rows={chunk.rows} index={index} />;
}

interface PassesProps extends SectionProps {
  readonly rows: readonly PassRow[];
}

function Passes({ rows, index }: PassesProps) {
  const { filters, change } = useSectionFilters(memory);
  const { passes, logs } = groupPasses(rows);
  const shown = passes.find(({ pass }) => pass.key === filters.pass) ?? passes[0];
  if (!shown) return null;
  return (
    <>
      <div className="db-passes">
        {passes.map(({ pass }) => (
          <PassCard key={pass.key} pass={pass} isShown={pass === shown.pass} index={index} />
        ))}
      </div>
      <h3>The track, level by level</h3>
      <Filters>
        <FilterTools>
          <ChipGroup label="Pass">
            {passes.map(({ pass }) => (
              <DbChip
                key={pass.key}
                on={pass === shown.pass}
                onClick={() => change({ pass: pass.key })}
              >
                {pass.name}
              </DbChip>
            ))}
          </ChipGroup>
          <SearchBox
            value={filters.query}
            onSearch={query => change({ query })}
            placeholder="Search a reward or a level"
            label="Search the pass track"
            width={260}
          />
        </FilterTools>
      </Filters>
      <PassTrack
        pass={shown.pass}
        levels={searchPassTrack(shown.track, filters.query)}
        index={index}
      />
      <h3>Pass EXP · {shown.pass.name}</h3>
      <ul className="db-missions">
        {shown.missions.map(({ name, exp }) => (
          <li key={name}>
            {name}
            <b>{numberText(exp)}</b>
          </li>
        ))}
      </ul>
      <h3>Attendance</h3>
      {logs.map(group => (
        <AttendanceDays key={group.log.key} group={group} index={index} />
      ))}
      <p className="db-world-note">
        {sourceNote(
          "From NC’s Daeva Pass and attendance notices, read once at build time; the live windows are the Timers tab’s",
        )}
      </p>
    </>
  );
}
