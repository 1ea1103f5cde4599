import { openPortal } from "../../../../shared/timers/portal";
import { liveStage } from "../../../../shared/timers/progress";
import type { TimerWindow } from "../../../../shared/timers/types";
import { dayWords } from "../../../../shared/words/dates";
import { countdownWords, durationWords } from "../../../../shared/words/spans";
import { dayTimeWords, timeWords } from "../../../../shared/words/times";
import { CardRow } from "./CardRow";
import type { CardKit, LinkedTimer } from "./card-kit";
import { DottedLine } from "./DottedLine";

interface TimerRowsProps {
  readonly id: string;
  readonly kit: CardKit;
}

/** When the thing is there: until when now, else the next times. */
export function TimerRows({ id, kit }: TimerRowsProps) {
  const timer = kit.timer(id);
  if (!timer) return null;
  const { running } = timer.state;
  return running ? (
    <OpenRows timer={timer} window={running} kit={kit} />
  ) : (
    <ComingRows timer={timer} kit={kit} />
  );
}

interface OpenRowsProps {
  readonly timer: LinkedTimer;
  readonly window: TimerWindow;
  readonly kit: CardKit;
}

function OpenRows({ timer: { def }, window, kit: { now, clock } }: OpenRowsProps) {
  const portal = openPortal(def, window, now);
  const { start, end } = portal ?? window;
  const left = end - now;
  return (
    <>
      <CardRow label={portal ? "Portal open" : "Open now"} stage={liveStage(left, end - start)}>
        {portal ? "closes" : "ends"} in {countdownWords(left)}
      </CardRow>
      <CardRow label="Ends">{timeWords(window.end, clock.clock12)}</CardRow>
    </>
  );
}

interface ComingRowsProps {
  readonly timer: LinkedTimer;
  readonly kit: CardKit;
}

function ComingRows({ timer: { def, state }, kit: { now, clock } }: ComingRowsProps) {
  const [first, ...later] = state.next.slice(0, 3).map(({ start }) => start);
  if (first === undefined) return null;
  const then = later.map(start => dayTimeWords(start, now, clock.clock12));
  const lasts = [durationWords(def.minutes), def.portal && `portal ${def.portal} min`];
  return (
    <>
      <CardRow label={def.portal ? "Next opening" : "Next window"}>
        {dayWords(first, now)} {timeWords(first, clock.clock12)} · in {countdownWords(first - now)}
      </CardRow>
      {then.length > 0 && (
        <CardRow label="Then">
          <DottedLine parts={then} atEnd />
        </CardRow>
      )}
      <CardRow label="Lasts">{lasts.filter(Boolean).join(" · ")}</CardRow>
    </>
  );
}
