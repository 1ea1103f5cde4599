import { type LiveStage, liveStage } from "../../../../shared/timers/progress";
import { countdownWords } from "../../../../shared/timers/schedule-words";
import type { ClockView } from "../../../../shared/timers/time-words";
import type { TimerState } from "../../../../shared/timers/types";
import { TimerPicture } from "../../../timers/TimerPicture";
import { timerKind } from "../../../timers/timer-kind";
import { LaneBlocks } from "./LaneBlocks";
import { type Lane, type LaneWindow, leadTimer } from "./strip-lanes";
import { type StripView, windowStage } from "./strip-view";
import { useOnScreen } from "./use-on-screen";

interface StripLaneProps {
  readonly lane: Lane;
  readonly windows: readonly LaneWindow[];
  readonly states: ReadonlyMap<string, TimerState>;
  readonly now: number;
  readonly view: StripView;
  readonly origin: number;
  readonly clock: ClockView;
}

export function StripLane(props: StripLaneProps) {
  const { lane, windows, states, now, view, origin, clock } = props;
  const [isOnScreen, watch] = useOnScreen();
  const lead = leadTimer(lane);
  const { words, stage } = laneStatus(lane, states, now);
  const nextStart = windows.find(({ start }) => start > now)?.start;
  const stages = windows.map(window => windowStage(window, now, nextStart)).join(" ");
  return (
    <div ref={watch} className="tm-lane" data-kind={timerKind(lead)} data-stage={stage}>
      <div className="tm-lane-name">
        <TimerPicture id={lead.id} kind={lead.kind} />
        <b title={lane.name}>{lane.name}</b>
        <span className="tm-lane-status">{words}</span>
      </div>
      <div>
        {isOnScreen && (
          <LaneBlocks windows={windows} stages={stages} view={view} origin={origin} clock={clock} />
        )}
      </div>
    </div>
  );
}

interface LaneStatus {
  readonly words: string | null;
  readonly stage?: LiveStage;
}

function laneStatus(lane: Lane, states: ReadonlyMap<string, TimerState>, now: number): LaneStatus {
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
