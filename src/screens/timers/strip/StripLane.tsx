import { memo, type Ref } from "react";
import { type LiveStage, liveStage } from "../../../../shared/timers/progress";
import type { ClockView } from "../../../../shared/timers/time-words";
import { countdownWords } from "../../../../shared/words/spans";
import { TimerPicture } from "../../../timers/TimerPicture";
import { timerKind } from "../../../timers/timer-kind";
import type { TimerStates } from "../../../timers/use-timer-states";
import { useInSight } from "../use-in-sight";
import { LaneBlocks } from "./LaneBlocks";
import { type Lane, type LaneWindow, leadTimer } from "./strip-lanes";
import { type StripView, windowStage } from "./strip-view";

interface StripLaneProps {
  readonly lane: Lane;
  readonly windows: readonly LaneWindow[];
  readonly states: TimerStates;
  readonly now: number;
  readonly view: StripView;
  readonly origin: number;
  readonly clock: ClockView;
}

export function StripLane({ now, ...rest }: StripLaneProps) {
  const { isInSight, time, watch } = useInSight(now);
  return <LaneRow {...rest} now={time} hasBlocks={isInSight} ref={watch} />;
}

interface LaneRowProps extends StripLaneProps {
  readonly hasBlocks: boolean;
  readonly ref: Ref<HTMLDivElement>;
}

const LaneRow = memo(function LaneRow(props: LaneRowProps) {
  const { lane, windows, states, now, hasBlocks, ref, ...place } = props;
  const lead = leadTimer(lane);
  const { words, stage } = laneStatus(lane, states, now);
  return (
    <div ref={ref} className="tm-lane" data-kind={timerKind(lead)} data-stage={stage}>
      <div className="tm-lane-name">
        <TimerPicture id={lead.id} kind={lead.kind} />
        <b className="cut" title={lane.name}>
          {lane.name}
        </b>
        <span className="tm-lane-status">{words}</span>
      </div>
      <div>
        {hasBlocks && <LaneBlocks windows={windows} stages={stagesOf(windows, now)} {...place} />}
      </div>
    </div>
  );
});

function stagesOf(windows: readonly LaneWindow[], now: number): string {
  const nextStart = windows.find(({ start }) => start > now)?.start;
  return windows.map(window => windowStage(window, now, nextStart)).join(" ");
}

interface LaneStatus {
  readonly words: string | null;
  readonly stage?: LiveStage;
}

function laneStatus(lane: Lane, states: TimerStates, now: number): LaneStatus {
  const ofLane = lane.timers.flatMap(({ id }) => states.get(id) ?? []);
  const running = ofLane.map(state => state.running).find(window => window !== null);
  if (running) {
    const left = running.end - now;
    return {
      words: `ends in ${countdownWords(left)}`,
      stage: liveStage(left, running.end - running.start),
    };
  }
  const next = Math.min(...ofLane.map(state => state.next[0]?.start ?? Number.POSITIVE_INFINITY));
  return { words: Number.isFinite(next) ? `in ${countdownWords(next - now)}` : null };
}
