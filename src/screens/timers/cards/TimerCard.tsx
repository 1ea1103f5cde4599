import { memo, type Ref } from "react";
import { liveStage } from "../../../../shared/timers/progress";
import { lengthWords } from "../../../../shared/timers/time-words";
import { timerCode } from "../../../../shared/timers/timer-code";
import type { Timer, TimerState } from "../../../../shared/timers/types";
import { MINUTE } from "../../../../shared/units";
import { countdownWords } from "../../../../shared/words/spans";
import { ShowOnMap } from "../../../map/ShowOnMap";
import { RunBar } from "../../../timers/RunBar";
import { timerKind } from "../../../timers/timer-kind";
import { AlertRuleRow } from "../alerts/AlertRuleRow";
import { type CardKit, timerCardId } from "../card-kit";
import { OwnTimerTools } from "./OwnTimerTools";
import { TimerCardHead } from "./TimerCardHead";
import { useCardSight } from "./use-card-sight";
import { WindowTimes } from "./WindowTimes";

interface TimerCardProps {
  readonly timer: Timer;
  readonly state: TimerState;
  readonly kit: CardKit;
  readonly now: number;
  /** Own timers can be edited and deleted. */
  readonly own?: OwnTools;
}

/** The same object until a part of it changes. */
export interface OwnTools {
  readonly onEdit: (timer: Timer) => void;
  readonly onDelete: (timer: Timer) => void;
}

export function TimerCard({ now, kit, ...rest }: TimerCardProps) {
  return <Card {...rest} {...useCardSight(now, kit)} />;
}

const Card = memo(function Card(props: TimerCardProps & { readonly ref: Ref<HTMLElement> }) {
  const { timer, state, kit, now, own, ref } = props;
  const kind = timerKind(timer);
  const { running, next } = state;
  const target = running ? running.end : next[0]?.start;
  return (
    <article
      ref={ref}
      id={timerCardId(timer.id)}
      className="card tm-card"
      data-kind={kind}
      data-stage={running ? liveStage(running.end - now, running.end - running.start) : undefined}
    >
      <TimerCardHead timer={timer} kit={kit} isLive={running !== null} />
      <div className="tm-when">
        <div>
          <span className="tm-label">{countdownLabel(timer, state)}</span>
          <span className="tm-count">{target ? countdownWords(target - now) : "—"}</span>
          {running && <RunBar {...running} now={now} />}
        </div>
        <WindowTimes running={running} next={next} clock={kit.clock} quarter={quarterOf(now)} />
      </div>
      <div className="tm-foot">
        <p className="tm-line">{kind === "own" ? lengthWords(timer) : timer.line}</p>
        <ShowOnMap timer={timer.id} name={timer.name} />
      </div>
      <AlertRuleRow timer={timer} kit={kit} />
      {own && (
        <OwnTimerTools
          code={() => timerCode(timer, kit.settings.region)}
          onEdit={() => own.onEdit(timer)}
          onDelete={() => own.onDelete(timer)}
        />
      )}
    </article>
  );
});

function countdownLabel(timer: Timer, { running, next }: TimerState): string {
  if (running) return "Ends in";
  if (next.length === 0) return "Ended";
  return timer.kind === "reset" && timer.minutes === 0 ? "Resets in" : "Next in";
}

/** Midnight falls on a quarter hour in every zone: from one to the next no day word changes. */
function quarterOf(now: number): number {
  return Math.floor(now / (15 * MINUTE)) * 15 * MINUTE;
}
