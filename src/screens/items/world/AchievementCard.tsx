import { publisherPictureUrl } from "../../../../shared/database/pictures";
import { factionText } from "../../../../shared/database/words/factions";
import { cardSource } from "../../../../shared/database/words/source-note";
import { joined } from "../../../../shared/database/words/words";
import type { AchievementRecord } from "../../../../shared/database/world/achievements";
import { dateText } from "../../../../shared/words/dates";
import { numberText } from "../../../../shared/words/numbers";
import { CardHead } from "../../../controls/CardHead";
import { CardHint, CardList, CardPart, FactRows } from "../../../database/CardParts";
import { DbPicture } from "../../../database/DbPicture";
import type { ItemIndex } from "../../../database/item-index";
import { UnconfirmedLine } from "../Unconfirmed";
import { RewardPill } from "./RewardPill";

interface AchievementCardProps {
  readonly achievement: AchievementRecord;
  readonly season?: { readonly from: string; readonly to: string };
  readonly index: ItemIndex;
}

export function AchievementCard({ achievement, season, index }: AchievementCardProps) {
  const { name, category, group, faction, how, tiers, rewards, titleNames, npcs, unconfirmed } =
    achievement;
  const pictured = rewards.find(({ icon }) => icon);
  return (
    <>
      <CardHead
        pic={
          pictured && <DbPicture src={publisherPictureUrl(pictured.icon)} size={40} letter={name} />
        }
        name={name}
        about={joined(category, group, factionText(faction))}
      />
      {unconfirmed && <UnconfirmedLine why={unconfirmed} />}
      <FactRows
        rows={[
          ["How", how],
          ["Tiers", joined(...tiers.map(numberText)) || "Done once"],
          ["Season", season && `${dateText(season.from)} to ${dateText(season.to)}`],
          ["Bosses it names", npcs?.length],
        ]}
      />
      {rewards.length > 0 && (
        <CardPart title="Its tiers pay, together">
          <div className="db-pills">
            {rewards.map(reward => (
              <RewardPill key={reward.id} r={reward} index={index} still />
            ))}
          </div>
        </CardPart>
      )}
      <CardList title="Titles" lines={titleNames} />
      <CardHint>{cardSource("As the community reads the Global client")}</CardHint>
    </>
  );
}
