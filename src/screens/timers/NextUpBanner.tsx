import { liveStage } from "../../../shared/timers/progress";
import { type ClockView, timeWithServer } from "../../../shared/timers/time-words";
import { countdownWords } from "../../../shared/words/spans";
import { timerKind } from "../../timers/timer-kind";
import type { NextUp } from "./timer-sections";

interface NextUpBannerProps {
  readonly pick: NextUp;
  readonly now: number;
  readonly clock: ClockView;
  readonly onOpen: () => void;
}

export function NextUpBanner({ pick, now, clock, onOpen }: NextUpBannerProps) {
  const { timer, isRunning, start, end } = pick;
  return (
    <button
      type="button"
      className="tm-banner"
      data-kind={timerKind(timer)}
      data-stage={isRunning ? liveStage(end - now, end - start) : undefined}
      title="Show its card"
      onClick={onOpen}
    >
      <span>{isRunning ? "Live now" : "Next up"}</span>
      <span>·</span>
      <b className="cut">{timer.name}</b>
      <span>·</span>
      <span className="tm-banner-count">
        {isRunning ? `ends in ${countdownWords(end - now)}` : `in ${countdownWords(start - now)}`}
      </span>
      {!isRunning && (
        <>
          <span>·</span>
          <span>{timeWithServer(start, clock)}</span>
        </>
      )}
    </button>
  );
}
