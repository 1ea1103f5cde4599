import "./cards.css";
import { memo } from "react";
import type { Timer } from "../../../../shared/timers/types";
import { HoverCard } from "../../../controls/HoverCard";
import { TimerPicture } from "../../../timers/TimerPicture";
import type { CardKit } from "../card-kit";
import { cardRuleWords, kindWords, ownRuleWords } from "./card-words";
import { TimerHoverCard } from "./TimerHoverCard";
import { TimerTools } from "./TimerTools";

interface TimerCardHeadProps {
  readonly timer: Timer;
  readonly kit: CardKit;
  /** Stands in for the words of the timer's rule. */
  readonly rule?: string;
  /** The start that the card is about, where it tells of single ones. */
  readonly start?: number | undefined;
  readonly isLive?: boolean;
}

export const TimerCardHead = memo(function TimerCardHead(props: TimerCardHeadProps) {
  const { timer, kit, rule = cardRuleWords(timer, kit), start, isLive } = props;
  const own = ownRuleWords(timer, kit, start);
  return (
    <header className="tm-head">
      <HoverCard card={() => <TimerHoverCard timer={timer} kit={kit} start={start} />}>
        <TimerPicture id={timer.id} kind={timer.kind} />
        <div className="tm-title">
          <b className="cut">{timer.name}</b>
          <div className="tm-rule">
            <span className="tag">{kindWords(timer)}</span>
            <span className="cut">{rule}</span>
            {own && <span>({own})</span>}
            {isLive && <span className="tag tm-live">Live</span>}
          </div>
        </div>
      </HoverCard>
      <TimerTools timer={timer} kit={kit} />
    </header>
  );
});
