import { memo } from "react";
import type { ClockView } from "../../../../shared/timers/time-words";
import type { Timer } from "../../../../shared/timers/types";
import { timeWords } from "../../../../shared/words/times";
import { HoverCard } from "../../../controls/HoverCard";
import { TimerPicture } from "../../../timers/TimerPicture";
import { StripHoverCard } from "./StripHoverCard";
import type { BlockPlace, WindowStage } from "./strip-view";

interface StripBlockProps extends BlockPlace {
  readonly timer: Timer;
  readonly start: number;
  readonly end: number;
  readonly stage: WindowStage;
  readonly clock: ClockView;
}

/** There may be hundreds, and a second changes hardly one of them. */
export const StripBlock = memo(function StripBlock(props: StripBlockProps) {
  const { timer, start, end, left, width, portal, stage, clock } = props;
  const time = timeWords(start, clock.clock12);
  return (
    <HoverCard
      className="tm-block"
      role="img"
      aria-label={`${timer.name}, ${time}`}
      data-stop
      data-stage={stage}
      data-hourly={timer.rule.type === "hourly" || undefined}
      data-thin={props.isThin || undefined}
      style={{ left: `${left}%`, width: `${width}%` }}
      card={() => <StripHoverCard timer={timer} start={start} end={end} clock={clock} />}
    >
      {portal !== null && <span className="tm-portal" style={{ width: `${portal}%` }} />}
      {props.hasFace && <TimerPicture id={timer.id} kind={timer.kind} />}
      {props.hasTime && <span>{time}</span>}
    </HoverCard>
  );
});
