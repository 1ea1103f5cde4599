import "./RewardLine.css";
import { rewardLineParts } from "./reward-icons";

interface RewardLineProps {
  readonly timerId: string;
  readonly line: string;
}

/** A line about a timer, with an icon beside every reward it names. */
export function RewardLine({ timerId, line }: RewardLineProps) {
  return rewardLineParts(timerId, line).map(({ text, icon }, index) =>
    icon === null ? (
      text
    ) : (
      // biome-ignore lint/suspicious/noArrayIndexKey: a line's parts never change places.
      <span key={index} className="reward">
        <img
          src={icon}
          alt=""
          loading="lazy"
          draggable={false}
          onError={event => {
            event.currentTarget.hidden = true;
          }}
        />
        {text}
      </span>
    ),
  );
}
