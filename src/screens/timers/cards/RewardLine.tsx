import { PicturedLine } from "../../../controls/PicturedLine";
import { rewardIconsOf } from "../reward-icons";

interface RewardLineProps {
  readonly timerId: string;
  readonly line: string;
}

/** A line about a timer, with an icon beside every reward it names. */
export function RewardLine({ timerId, line }: RewardLineProps) {
  return <PicturedLine line={line} pictures={rewardIconsOf(timerId)} />;
}
