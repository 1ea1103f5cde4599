import { useMemo } from "react";
import type { DbChunks } from "../../../../shared/database/chunks";
import { FACTIONS } from "../../../../shared/database/words/factions";
import { countText } from "../../../../shared/database/words/words";
import {
  ACHIEVEMENT_FILTER_DEFAULTS,
  type AchievementFilters,
  achievementLine,
  filterAchievements,
  journalRows,
  tiersSummary,
} from "../../../../shared/database/world/achievement-filters";
import type { AchievementRecord } from "../../../../shared/database/world/achievements";
import type { ItemIndex } from "../../../database/item-index";
import { DB_CHUNKS, together } from "../chunks";
import { DbRow } from "../kit/DbRow";
import {
  ChipGroup,
  ChipRow,
  ChoiceChips,
  FilterSearch,
  Filters,
  FilterTools,
} from "../kit/Filters";
import { loaded } from "../kit/loaded";
import { RowName } from "../kit/RowName";
import { CountLine } from "../kit/SectionMain";
import { filterMemory, useFilters } from "../kit/section-filters";
import { TextCell } from "../kit/TextCell";
import { VirtualTable } from "../kit/VirtualTable";
import type { SectionProps } from "../section-props";
import { UnconfirmedBadge } from "../Unconfirmed";
import { AchievementCard } from "./AchievementCard";
import { RewardPill } from "./RewardPill";

const memory = filterMemory<AchievementFilters>(ACHIEVEMENT_FILTER_DEFAULTS);
/** How many rewards a row shows. */
const SHOWN_REWARDS = 2;

export const AchievementsSection = loaded(
  together({ chunk: DB_CHUNKS.achievements }),
  { what: "achievements" },
  Achievements,
);

interface AchievementsProps extends SectionProps {
  readonly chunk: DbChunks["achievements"];
}

function Achievements({ chunk, index }: AchievementsProps) {
  const { filters, field, isFiltered, clear } = useFilters(memory);
  const rows = journalRows(chunk);
  const shown = useMemo(() => filterAchievements(rows, filters), [rows, filters]);
  return (
    <>
      <Filters>
        <FilterTools isFiltered={isFiltered} onClear={clear}>
          <FilterSearch
            {...field("query")}
            placeholder="Search a name, a reward or a title"
            label="Search achievements by name, reward or title"
            width={300}
          />
          <ChipGroup label="Faction" caption="Faction">
            <ChoiceChips choices={FACTIONS.map(value => ({ value }))} {...field("factions")} />
          </ChipGroup>
        </FilterTools>
        <ChipRow>
          <ChipGroup label="Section of the journal" caption="Journal">
            <ChoiceChips<string>
              choices={(chunk.extra?.sections ?? []).map(({ name }) => ({
                value: name,
                count: rows.filter(({ category }) => category === name).length,
              }))}
              {...field("categories")}
            />
          </ChipGroup>
        </ChipRow>
      </Filters>
      <CountLine count={countText(shown.length, rows.length, "achievement", "achievements")} />
      <VirtualTable
        within
        className="db-achievements"
        rows={shown}
        rowKey={({ key }) => key}
        label="Achievements"
        head={
          <>
            <span>Achievement</span>
            <span>How it is earned</span>
            <span>Tiers</span>
            <span>Pays</span>
          </>
        }
        row={achievement => (
          <AchievementRow
            achievement={achievement}
            season={chunk.extra?.seasons[achievement.season ?? ""]}
            index={index}
          />
        )}
        empty="No achievement matches these filters."
        onClear={clear}
      />
    </>
  );
}

interface AchievementRowProps {
  readonly index: ItemIndex;
  readonly achievement: AchievementRecord;
  readonly season?: { readonly from: string; readonly to: string };
}

function AchievementRow({ achievement, season, index }: AchievementRowProps) {
  const { name, how, tiers, rewards, titleNames, unconfirmed } = achievement;
  return (
    <DbRow isDim={unconfirmed !== undefined}>
      <RowName
        card={() => <AchievementCard achievement={achievement} season={season} index={index} />}
        name={name}
        about={achievementLine(achievement)}
        tags={
          <>
            {titleNames.length > 0 && <span className="tag">Title</span>}
            {unconfirmed && <UnconfirmedBadge short why={unconfirmed} />}
          </>
        }
      />
      <TextCell text={how} />
      <TextCell text={tiersSummary(tiers)} />
      <span className="db-pays">
        {rewards.slice(0, SHOWN_REWARDS).map(reward => (
          <RewardPill key={reward.id} r={reward} index={index} />
        ))}
        {rewards.length > SHOWN_REWARDS && <small>+{rewards.length - SHOWN_REWARDS}</small>}
      </span>
    </DbRow>
  );
}
