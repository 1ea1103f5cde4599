/*
 * Shows the levels of a pass as a table with the free and the Premium rewards side by side. The
 * caller narrows the levels before passing them in, so no searching is done here. A row's hover
 * card repeats both sides as text and adds a note when coinFromRecord is set. Row and card both
 * take their wording from passLevelText, so a level is called the same in each.
 */
import { cardSource } from "../../../../shared/database/words/source-note";
import { joined } from "../../../../shared/database/words/words";
import { passLevelText, rewardLineText } from "../../../../shared/database/world/pass-groups";
import type { Pass, TrackLevel } from "../../../../shared/database/world/passes";
import type { RewardRecord } from "../../../../shared/database/world/rewards";
import { CardHead } from "../../../controls/CardHead";
import { CardHint, CardList } from "../../../database/CardParts";
import type { ItemIndex } from "../../../database/item-index";
import { DbRow } from "../kit/DbRow";
import { RowName } from "../kit/RowName";
import { VirtualTable } from "../kit/VirtualTable";
import { CardBadge } from "./CardBadge";
import { RewardPill } from "./RewardPill";

interface PassTrackProps {
  readonly pass: Pass;
  /**
   * May be just a part of the pass's track. The level number is the row key, so no two entries may
   * share it, the repeating one included.
   */
  readonly levels: readonly TrackLevel[];
  readonly index: ItemIndex;
}

export function PassTrack({ pass, levels, index }: PassTrackProps) {
  // Used for both reward cells. An empty list still yields a span, so the row keeps three children
  // under its three headings.
  const rewards = (list: readonly RewardRecord[]) => (
    <span className="db-pills">
      {list.map(reward => (
        <RewardPill key={reward.name} r={reward} index={index} />
      ))}
    </span>
  );
  return (
    <VirtualTable
      within
      className="db-track"
      rows={levels}
      rowKey={({ level }) => level}
      label={`${pass.name} track`}
      head={
        <>
          <span>Level</span>
          <span>Free</span>
          <span>Premium</span>
        </>
      }
      row={row => (
        <DbRow>
          <RowName
            card={() => <LevelCard pass={pass} row={row} />}
            name={passLevelText(row, pass)}
          />
          {rewards(row.free)}
          {rewards(row.premium)}
        </DbRow>
      )}
      empty="No level of the track matches."
    />
  );
}

interface LevelCardProps {
  readonly pass: Pass;
  readonly row: TrackLevel;
}

/**
 * A repeating row stands for every level past the top, so its badge shows ∞ instead of a number
 * and about gets its sentence. A row with level 12 and no repeat shows 12, and about receives the
 * falsy repeat value.
 */
function LevelCard({ pass, row }: LevelCardProps) {
  const { level, repeat, free, premium, coinFromRecord } = row;
  return (
    <>
      <CardHead
        pic={<CardBadge>{repeat ? "∞" : level}</CardBadge>}
        name={joined(pass.name, passLevelText(row, pass))}
        about={repeat && "What every level past the top gives"}
      />
      <CardList title="Free" lines={free.map(rewardLineText)} />
      <CardList title="Premium" lines={premium.map(rewardLineText)} />
      {coinFromRecord && (
        <CardHint>
          {cardSource(
            "The Premium coins of this level are the community’s reading of the Global client: NC’s post leaves this pass’s coins out.",
          )}
        </CardHint>
      )}
    </>
  );
}
