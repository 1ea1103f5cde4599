import { memo } from "react";
import type { ClockView } from "../../../../shared/timers/time-words";
import { StripBlock } from "./StripBlock";
import type { LaneWindow } from "./strip-lanes";
import { blockPlace, laneShift, type StripView, type WindowStage } from "./strip-view";

interface LaneBlocksProps {
  readonly windows: readonly LaneWindow[];
  /** A word for each window. One text, since most seconds change none of them. */
  readonly stages: string;
  readonly view: StripView;
  /** An instant that stays: the blocks keep their places, and the lane moves as a whole. */
  readonly origin: number;
  readonly clock: ClockView;
}

export const LaneBlocks = memo(function LaneBlocks(props: LaneBlocksProps) {
  const { windows, stages, view, origin, clock } = props;
  const stageOf = stages.split(" ") as WindowStage[];
  return (
    <div style={{ left: laneShift(view, origin) }}>
      {windows.map((window, index) => {
        const place = blockPlace(window, view, origin, clock.clock12);
        const stage = stageOf[index];
        if (!place || !stage) return null;
        const { timer, start, end } = window;
        return (
          <StripBlock
            key={`${timer.id} ${start}`}
            timer={timer}
            start={start}
            end={end}
            stage={stage}
            clock={clock}
            {...place}
          />
        );
      })}
    </div>
  );
});
