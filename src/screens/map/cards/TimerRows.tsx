import { liveStage } from "../../../../shared/timers/progress";
import type { TimerWindow } from "../../../../shared/timers/types";
import { MINUTE } from "../../../../shared/units";
import { dayWords } from "../../../../shared/words/dates";
import { countdownWords, durationWords } from "../../../../shared/words/spans";
import { timeWords } from "../../../../shared/words/times";
import { dayTimeWords } from "../../../checklist/character-words";
import { CardRow } from "./CardRow";
import type { CardKit, LinkedTimer } from "./card-kit";
import { DottedLine } from "./DottedLine";

interface TimerRowsProps {
  readonly id: string;
  readonly kit: CardKit;
  /** Whether its portal counts: through it one gets in. */
  readonly portal: boolean;
}

/** When the thing is there: until when now, else the next times. */
export function TimerRows({ id, kit, portal }: TimerRowsProps) {
  const timer = kit.timer(id);
  if (!timer) return null;
  const portalMinutes = (portal && timer.def.portal) || 0;
  const { running } = timer.state;
  return running ? (
    <OpenRows window={running} portalMinutes={portalMinutes} kit={kit} />
  ) : (
    <ComingRows timer={timer} portal={portal} portalMinutes={portalMinutes} kit={kit} />
  );
}

interface OpenRowsProps {
  readonly window: TimerWindow;
  readonly portalMinutes: number;
  readonly kit: CardKit;
}

function OpenRows({ window, portalMinutes, kit: { now, clock } }: OpenRowsProps) {
  const portalCloses = window.start + portalMinutes * MINUTE;
  const isPortalOpen = now < portalCloses;
  const end = isPortalOpen ? portalCloses : window.end;
  return (
    <>
      <CardRow
        label={isPortalOpen ? "Portal open" : "Open now"}
        stage={liveStage(end - now, end - window.start)}
      >
        {isPortalOpen ? "closes" : "ends"} in {countdownWords(end - now)}
      </CardRow>
      <CardRow label="Ends">{timeWords(window.end, clock.clock12)}</CardRow>
    </>
  );
}

interface ComingRowsProps {
  readonly timer: LinkedTimer;
  readonly portal: boolean;
  readonly portalMinutes: number;
  readonly kit: CardKit;
}

function ComingRows({ timer, portal, portalMinutes, kit: { now, clock } }: ComingRowsProps) {
  const [first, ...later] = timer.state.next.slice(0, 3).map(({ start }) => start);
  if (first === undefined) return null;
  const then = later.map(start => dayTimeWords(start, now, clock.clock12));
  const lasts = [durationWords(timer.def.minutes), portalMinutes && `portal ${portalMinutes} min`];
  return (
    <>
      <CardRow label={portal ? "Next opening" : "Next window"}>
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
