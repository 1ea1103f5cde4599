import type { ReactNode } from "react";
import { liveStage, progressFraction } from "../../../../shared/timers/progress";
import { countdownWords } from "../../../../shared/timers/schedule-words";
import { lengthWords } from "../../../../shared/timers/time-words";
import { timerCode } from "../../../../shared/timers/timer-code";
import type { Timer, TimerState } from "../../../../shared/timers/types";
import { MINUTE } from "../../../../shared/timers/units";
import { timerKind } from "../../../timers/timer-kind";
import { type CardKit, timerCardId } from "./card-kit";
import { OwnTimerTools } from "./OwnTimerTools";
import { TimerCardHead } from "./TimerCardHead";
import { WindowTimes } from "./WindowTimes";

interface TimerCardProps {
  readonly timer: Timer;
  readonly state: TimerState;
  readonly kit: CardKit;
  readonly now: number;
  /** The timer's alert row. */
  readonly children?: ReactNode;
  /** Own timers can be edited and deleted. */
  readonly own?: {
    readonly onEdit: () => void;
    readonly onDelete: () => void;
  };
}

export function TimerCard({ timer, state, kit, now, children, own }: TimerCardProps) {
  const kind = timerKind(timer);
  const { running, next } = state;
  const target = running ? running.end : next[0]?.start;
  return (
    <article
      id={timerCardId(timer.id)}
      className="card tm-card"
      data-kind={kind}
      data-stage={running ? liveStage(running.end - now, running.end - running.start) : undefined}
    >
      <TimerCardHead timer={timer} kit={kit} isLive={running !== null} />
      <div className="tm-when">
        <div>
          <span className="tm-label">{countdownLabel(timer, running !== null, target)}</span>
          <span className="tm-count">{target ? countdownWords(target - now) : "—"}</span>
          {running && <RunBar share={progressFraction(running.start, running.end, now)} />}
        </div>
        <WindowTimes running={running} next={next} clock={kit.clock} quarter={quarterOf(now)} />
      </div>
      <p className="tm-line">{kind === "own" ? lengthWords(timer) : timer.line}</p>
      {children}
      {own && <OwnTimerTools code={() => timerCode(timer, kit.settings.region)} {...own} />}
    </article>
  );
}

function countdownLabel(timer: Timer, isLive: boolean, target: number | undefined): string {
  if (isLive) return "Ends in";
  if (target === undefined) return "Ended";
  return timer.kind === "reset" && timer.minutes === 0 ? "Resets in" : "Next in";
}

/** Midnight falls on a quarter hour in every zone: from one to the next no day word changes. */
function quarterOf(now: number): number {
  return Math.floor(now / (15 * MINUTE)) * 15 * MINUTE;
}

function RunBar({ share }: { readonly share: number }) {
  return <div className="progress" style={{ "--fill": `${(share * 100).toFixed(2)}%` }} />;
}
