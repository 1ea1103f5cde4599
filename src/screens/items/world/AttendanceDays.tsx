/*
 * Lays one attendance log out as a heading, a strip of day tiles and links to its tasks. A tile
 * shows just the first reward of its day, while its hover card is built from the same day record
 * and gives the full list, once as text and once as pills. The log's name is handed down to the
 * card because a day record is used without it.
 */
import { joined } from "../../../../shared/database/words/words";
import {
  type AttendanceGroup,
  rewardLineText,
} from "../../../../shared/database/world/pass-groups";
import type { AttendanceDay } from "../../../../shared/database/world/passes";
import { windowText } from "../../../../shared/database/world/purchases";
import { CardHead } from "../../../controls/CardHead";
import { HoverCard } from "../../../controls/HoverCard";
import { oneStop } from "../../../controls/one-stop";
import type { ItemIndex } from "../../../database/item-index";
import { CardBadge } from "./CardBadge";
import { TaskLinks } from "./PassCard";
import { RewardPill } from "./RewardPill";

interface AttendanceDaysProps {
  readonly group: AttendanceGroup;
  readonly index: ItemIndex;
}

/** What a log gives for coming back, day by day. */
export function AttendanceDays({ group: { log, days }, index }: AttendanceDaysProps) {
  return (
    <section className="db-attendance">
      <header>
        <h4>{log.name}</h4>
        {joined(
          `${log.days} days`,
          windowText(log.window),
          `turns over ${log.resets}`,
          `once a ${log.per}`,
        )}
      </header>
      <div ref={oneStop} className="db-days">
        {days.map(({ day, rewards }) => (
          <HoverCard
            key={day}
            className="db-day"
            data-stop=""
            card={() => <DayCard name={log.name} day={day} rewards={rewards} index={index} />}
          >
            Day {day}
            {rewards[0] && <RewardPill r={rewards[0]} index={index} still />}
          </HoverCard>
        ))}
      </div>
      <p className="db-world-links">
        <TaskLinks ids={log.checklist} />
      </p>
    </section>
  );
}

interface DayCardProps extends Pick<AttendanceDay, "day" | "rewards"> {
  /** The log's. */
  readonly name: string;
  readonly index: ItemIndex;
}

/**
 * Reward names serve as keys here, so they have to differ within one day. For day 7 the badge
 * reads 7 and the title joins the log's name with "day 7".
 */
function DayCard({ name, day, rewards, index }: DayCardProps) {
  return (
    <>
      <CardHead
        pic={<CardBadge>{day}</CardBadge>}
        name={joined(name, `day ${day}`)}
        about={rewards.map(rewardLineText).join(", ")}
      />
      <div className="db-pills">
        {rewards.map(reward => (
          <RewardPill key={reward.name} r={reward} index={index} still />
        ))}
      </div>
    </>
  );
}
