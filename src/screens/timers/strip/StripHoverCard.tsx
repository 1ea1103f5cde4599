import { liveStage } from "../../../../shared/timers/progress";
import { type ClockView, serverTimeWords } from "../../../../shared/timers/time-words";
import type { Timer, TimerKind, TimerWindow } from "../../../../shared/timers/types";
import { MINUTE } from "../../../../shared/units";
import { dayWords } from "../../../../shared/words/dates";
import { countdownWords } from "../../../../shared/words/spans";
import { timeWords } from "../../../../shared/words/times";
import { CardHead } from "../../../controls/CardHead";
import { useNow } from "../../../moments/use-now";
import { kindLabel } from "../../../timers/timer-kind";

interface StripHoverCardProps extends TimerWindow {
  readonly timer: Pick<Timer, "name" | "kind" | "line" | "portal">;
  readonly clock: ClockView;
}

/** One window of the timeline. */
export function StripHoverCard({ timer, start, end, clock }: StripHoverCardProps) {
  const now = useNow(1000);
  const { clock12 } = clock;
  const { name, kind, line, portal } = timer;
  const isMoment = end <= start;
  const server = serverTimeWords(start, clock);
  const range = (to: number) => `${timeWords(start, clock12)}–${timeWords(to, clock12)}`;
  return (
    <>
      <CardHead
        name={name}
        about={
          <>
            <b>{kindLabel(kind)}</b> {isMoment ? timeWords(start, clock12) : range(end)} ·{" "}
            {dayWords(start, now)}
            {server !== null && ` · ${server}`}
          </>
        }
      />
      <p
        className="tm-state"
        data-stage={start <= now && now < end ? liveStage(end - now, end - start) : undefined}
      >
        {stateWords(kind, { start, end }, now)}
      </p>
      {portal !== undefined && !isMoment && <p>Portal open {range(start + portal * MINUTE)}</p>}
      {line && <p className="hv-note">{line}</p>}
    </>
  );
}

function stateWords(kind: TimerKind, { start, end }: TimerWindow, now: number): string {
  // The maintenance is of that kind too, but lasts.
  const verb = kind === "reset" && end <= start ? "Resets" : "Starts";
  if (start > now) return `${verb} in ${countdownWords(start - now)}`;
  if (now >= end) return `Ended ${countdownWords(now - end)} ago`;
  return `Now · ends in ${countdownWords(end - now)}`;
}
