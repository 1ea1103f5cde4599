import type { ClockView } from "../../../shared/timers/time-words";
import type { Tone } from "../../../shared/timers/tones";
import type { Timer, TimerSettings } from "../../../shared/timers/types";
import type { ChangeTimers } from "./use-timers";

/**
 * What the tab shares with all its cards. It stays the same object until a part of it changes: the
 * parts of a card that show no countdown are then left alone from second to second.
 */
export interface CardKit {
  readonly clock: ClockView;
  readonly settings: TimerSettings;
  /** The time zone of a timer's rule. */
  readonly zoneOf: (timer: Pick<Timer, "rule">) => string;
  readonly change: ChangeTimers;
  readonly preview: (tone: Tone) => void;
  readonly testTone: (tone: Tone | null) => void;
}

/** The id of a timer's card within the page, for links that scroll to it. */
export const timerCardId = (id: string) => `tm-card-${id}`;
