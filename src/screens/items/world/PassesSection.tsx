/*
 * Shows the passes as cards, then the track and missions of the chosen one, then the attendance
 * logs. groupPasses sorts the chunk's rows into passes and logs, and the pass key in the filter
 * memory picks the group behind the marked card, the track and the missions. The search narrows
 * the track alone, and the logs do not depend on the choice.
 */
import type { DbChunks } from "../../../../shared/database/chunks";
import { cardSource } from "../../../../shared/database/words/source-note";
import { groupPasses, searchPassTrack } from "../../../../shared/database/world/pass-groups";
import { numberText } from "../../../../shared/words/numbers";
import { DbChip } from "../../../controls/DbChip";
import { DB_CHUNKS } from "../chunks";
import { ChipGroup, FilterSearch, Filters, FilterTools } from "../kit/Filters";
import { loaded } from "../kit/loaded";
import { filterMemory, useFilters } from "../kit/section-filters";
import type { SectionProps } from "../section-props";
import { AttendanceDays } from "./AttendanceDays";
import { PassCard } from "./PassCard";
import { PassTrack } from "./PassTrack";
import "./passes.css";

/** The chosen pass, by its key, and what its track is searched for. */
const memory = filterMemory({ pass: "dawn-legion", query: "" });

export const PassesSection = loaded(DB_CHUNKS.passes, { what: "passes" }, Passes);

function Passes({ rows, index }: SectionProps & DbChunks["passes"]) {
  const { filters, field } = useFilters(memory);
  const { passes, logs } = groupPasses(rows);
  // The remembered key may name a pass that the data does not hold; the first pass is then shown,
  // and the memory stays as it is. With passes a and b and a stored key c, a is shown. Cards and
  // chips compare pass objects by identity, which works because shown comes from this same array.
  const shown = passes.find(({ pass }) => pass.key === filters.pass) ?? passes[0];
  // Without any pass there is no track to draw, and the whole section stays empty, logs included.
  // The hook call has to stay above this return, since React needs the same hooks at each render.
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
                onClick={() => field("pass").onChange(pass.key)}
              >
                {pass.name}
              </DbChip>
            ))}
          </ChipGroup>
          <FilterSearch
            {...field("query")}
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
        {cardSource(
          "From NC’s Daeva Pass and attendance notices, read once at build time; the live windows are the Timers tab’s",
        )}
      </p>
    </>
  );
}
