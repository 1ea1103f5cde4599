import { Fragment } from "react";
import { nextStarts, windowsOfDay } from "../../../../shared/timers/schedule";
import { lengthWords, timeWithServer } from "../../../../shared/timers/time-words";
import type { Timer } from "../../../../shared/timers/types";
import { dayWords } from "../../../../shared/words/dates";
import { durationWords } from "../../../../shared/words/spans";
import { timeWords } from "../../../../shared/words/times";
import { CardHead } from "../../../controls/CardHead";
import { useNow } from "../../../moments/use-now";
import { TimerPicture } from "../../../timers/TimerPicture";
import { timerKind } from "../../../timers/timer-kind";
import type { CardKit } from "../card-kit";
import { cardRuleWords, doubtWords, seasonRuleWords } from "./card-words";
import { RewardLine } from "./RewardLine";

/** Enough for every hour of a day. */
const MOST_TIMES = 24;

interface TimerHoverCardProps {
  readonly timer: Timer;
  readonly kit: CardKit;
}

/** Everything we know about a timer. */
export function TimerHoverCard({ timer, kit }: TimerHoverCardProps) {
  const kind = timerKind(timer);
  const isSeason = timer.kind === "season";
  const doubt = doubtWords(timer);
  const line = kind === "own" ? lengthWords(timer) : timer.line;
  return (
    <>
      <div data-kind={kind}>
        <CardHead
          pic={<TimerPicture id={timer.id} kind={timer.kind} />}
          name={
            <>
              {timer.name} {doubt && <span className="tag">Unconfirmed</span>}
            </>
          }
          about={
            <>
              {isSeason ? seasonRuleWords(timer, kit) : cardRuleWords(timer, kit)}
              {timer.level !== undefined && ` · from level ${timer.level}`}
              {timer.global === false &&
                timer.minutes > 0 &&
                ` · lasts ${durationWords(timer.minutes)}`}
            </>
          }
        />
      </div>
      {line && <p>{line}</p>}
      {timer.about.length > 0 && (
        <div>
          <h4>{timer.kind === "reset" ? "What refreshes" : "What it gives"}</h4>
          <ul className="tm-about">
            {timer.about.map(about => (
              <li key={about}>
                <RewardLine timerId={timer.id} line={about} />
              </li>
            ))}
          </ul>
        </div>
      )}
      {!isSeason && timer.global !== false && <Windows timer={timer} kit={kit} />}
      {kind !== "own" && <p className="hv-note">{doubt ?? sourceWords(timer)}</p>}
    </>
  );
}

function Windows({ timer, kit }: TimerHoverCardProps) {
  const now = useNow(1000);
  const { clock12 } = kit.clock;
  const zone = kit.zoneOf(timer);
  const next = nextStarts(timer, zone, now);
  const today = windowsOfDay(timer, zone, now);
  return (
    <>
      {next.length > 0 && (
        <div>
          <h4>Next {next.length}</h4>
          <dl className="facts">
            {next.map(({ start, end }) => (
              <Fragment key={start}>
                <dt>{dayWords(start, now)}</dt>
                <dd>
                  <b>{timeWithServer(start, kit.clock)}</b>
                  {end > start && ` to ${timeWords(end, clock12)}`}
                </dd>
              </Fragment>
            ))}
          </dl>
        </div>
      )}
      {today.length > 0 && (
        <div>
          <h4>Today</h4>
          <p className="tm-today">
            {today.slice(0, MOST_TIMES).map(({ start }, index) => (
              <Fragment key={start}>
                {index > 0 && " · "}
                <span className="tm-unbroken">{timeWords(start, clock12)}</span>
              </Fragment>
            ))}
            {today.length > MOST_TIMES && ` and ${today.length - MOST_TIMES} more`}
          </p>
        </div>
      )}
    </>
  );
}

function sourceWords({ source }: Timer): string {
  return source?.startsWith("NC")
    ? "From NC’s own post; the game has the last word."
    : "As the guides report it; the game has the last word.";
}
