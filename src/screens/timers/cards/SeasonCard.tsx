/*
 * Shows a dated timer's countdown, its start or end date and, once it has started, its days so far
 * as a bar. SeasonCard passes what useCardSight makes of the time and the kit to the memoized
 * Card, which is drawn again only when a prop differs. The dates, the countdown and the days come
 * from one onceProgress, so they agree with each other.
 */
import { memo, type Ref } from "react";
import { onceProgress } from "../../../../shared/timers/progress";
import { onceWords } from "../../../../shared/timers/schedule-words";
import type { Timer } from "../../../../shared/timers/types";
import { dateWords } from "../../../../shared/words/dates";
import { type CardKit, timerCardId } from "../card-kit";
import { countsDays, seasonCountdown } from "./card-words";
import { TimerCardHead } from "./TimerCardHead";
import { useCardSight } from "./use-card-sight";

interface SeasonCardProps {
  readonly timer: Timer;
  readonly kit: CardKit;
  readonly now: number;
}

/** The card of a dated timer: a season, a pass, an event of some weeks. */
export function SeasonCard({ now, kit, ...rest }: SeasonCardProps) {
  // The time and the kit are taken out of the rest, so Card gets them as the hook returns them,
  // along with the ref for its article.
  return <Card {...rest} {...useCardSight(now, kit)} />;
}

const Card = memo(function Card(props: SeasonCardProps & { readonly ref: Ref<HTMLElement> }) {
  const { timer, kit, now, ref } = props;
  const progress = onceProgress(timer, now);
  // Without progress there are no dates to show, so the card is left out.
  if (!progress) return null;
  // The day and the number of days fill the bar: day 7 of 28 gives 25%.
  const { start, end, started, day, days } = progress;
  const [label, value] = seasonCountdown(progress);
  const [, dayWords] = onceWords(progress);
  return (
    <article ref={ref} id={timerCardId(timer.id)} className="card tm-card" data-kind="season">
      <TimerCardHead
        timer={timer}
        kit={kit}
        rule={started ? `Ends ${dateWords(end)}` : `Starts ${dateWords(start)}`}
      />
      <div className="tm-when">
        <div>
          <span className="tm-label">{label}</span>
          <span className="tm-count">{value}</span>
        </div>
        {started && countsDays(timer) && (
          <div className="tm-days">
            <div className="progress" style={{ "--fill": `${Math.round((day / days) * 100)}%` }} />
            {dayWords}
          </div>
        )}
      </div>
      <p className="tm-line">{timer.line}</p>
    </article>
  );
});
