import type { Character, CharacterStat } from "../../../../shared/lookup/types";
import { numberText } from "../../../../shared/words/numbers";
import { HoverCard } from "../../../controls/HoverCard";
import { oneStop } from "../../../controls/one-stop";
import { numberOrDash } from "./numbers";
import { ProfileSection } from "./ProfileSection";
import { SiteList } from "./SiteList";
import { joined } from "./words";

export function StatsSection({ mainStats, moreStats }: Pick<Character, "mainStats" | "moreStats">) {
  return (
    <ProfileSection title="Main stats">
      <SiteList ref={oneStop} className="lu-main-stats" of={mainStats}>
        {stat => (
          <HoverCard data-stop tabIndex={0} card={() => <StatCard stat={stat} />}>
            <b>{numberOrDash(stat.value)}</b>
            {stat.name}
          </HoverCard>
        )}
      </SiteList>
      {moreStats.length > 0 && (
        <SiteList className="lu-more-stats" of={moreStats}>
          {({ name, value, effects }) => (
            <>
              {name}
              <b>{numberOrDash(value)}</b>
              {effects.length > 0 && <small>{joined(...effects)}</small>}
            </>
          )}
        </SiteList>
      )}
    </ProfileSection>
  );
}

function StatCard({ stat: { name, value, effects } }: { stat: CharacterStat }) {
  return (
    <>
      <b className="hv-name">
        {name} {numberText(value)}
      </b>
      {effects.length > 0 ? (
        <SiteList of={effects}>{effect => effect}</SiteList>
      ) : (
        <p>No points in it yet.</p>
      )}
    </>
  );
}
