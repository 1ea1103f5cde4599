import "./cards.css";
import { memo } from "react";
import type { Timer } from "../../../../shared/timers/types";
import { HoverCard } from "../../../controls/HoverCard";
import { TimerPicture } from "../../../timers/TimerPicture";
import type { CardKit } from "../card-kit";
import { cardRuleWords, kindWords } from "./card-words";
import { TimerHoverCard } from "./TimerHoverCard";
import { TimerTools } from "./TimerTools";

interface TimerCardHeadProps {
  readonly timer: Timer;
  readonly kit: CardKit;
  /** Stands in for the words of the timer's rule. */
  readonly rule?: string;
  readonly isLive?: boolean;
}

export const TimerCardHead = memo(function TimerCardHead(props: TimerCardHeadProps) {
  const { timer, kit, rule = cardRuleWords(timer, kit), isLive } = props;
  return (
    <header className="tm-head">
      <HoverCard card={() => <TimerHoverCard timer={timer} kit={kit} />}>
        <TimerPicture id={timer.id} kind={timer.kind} />
        <div className="tm-title">
          <b className="cut">{timer.name}</b>
          <div className="tm-rule">
            <span className="tag">{kindWords(timer)}</span>
            <span className="cut">{rule}</span>
            {isLive && <span className="tag tm-live">Live</span>}
          </div>
        </div>
      </HoverCard>
      <TimerTools timer={timer} kit={kit} />
    </header>
  );
});
