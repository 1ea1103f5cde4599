/*
 * Shows a timer's head, its line and its rule in words, with its length and lowest level where it
 * has them. Unlike the season card, it is given no current time.
 */
import type { Timer } from "../../../../shared/timers/types";
import { durationWords } from "../../../../shared/words/spans";
import { type CardKit, timerCardId } from "../card-kit";
import { cardRuleWords } from "./card-words";
import { TimerCardHead } from "./TimerCardHead";

interface PendingCardProps {
  readonly timer: Timer;
  readonly kit: CardKit;
}

/** The card of a timer that the Global servers don't have yet: words alone. */
export function PendingCard({ timer, kit }: PendingCardProps) {
  // A length of 0 minutes is left out. The level is left out only when undefined, so a 0 there
  // would be shown.
  const { minutes, level } = timer;
  return (
    <article id={timerCardId(timer.id)} className="card tm-card" data-kind={timer.kind}>
      <TimerCardHead timer={timer} kit={kit} rule="Korea and Taiwan only" />
      <p className="tm-line">{timer.line}</p>
      <p className="tm-pending">
        {cardRuleWords(timer, kit)}
        {minutes > 0 && ` · lasts ${durationWords(minutes)}`}
        {level !== undefined && ` · from level ${level}`}
      </p>
    </article>
  );
}
