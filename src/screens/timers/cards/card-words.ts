import type { OnceProgress } from "../../../../shared/timers/progress";
import { onceWindow } from "../../../../shared/timers/schedule";
import { ruleWords } from "../../../../shared/timers/schedule-words";
import { zoneWords } from "../../../../shared/timers/time-words";
import type { Timer } from "../../../../shared/timers/types";
import { dateWords } from "../../../../shared/words/dates";
import { spanWords } from "../../../../shared/words/spans";
import { kindLabel, timerKind } from "../../../timers/timer-kind";
import type { CardKit } from "../card-kit";

/** Dated timers of which only the end matters: nobody counts their days. */
const END_ONLY_IDS: readonly string[] = ["pass-faction", "pass-planets-call", "windlantern-coupon"];

export function countsDays(timer: Timer): boolean {
  return !END_ONLY_IDS.includes(timer.id);
}

export function kindWords(timer: Timer): string {
  const kind = timerKind(timer);
  return kind === "own" ? "Yours" : kindLabel(kind);
}

export function cardRuleWords(timer: Timer, kit: CardKit): string {
  return ruleWords(timer, zoneWords(kit.zoneOf(timer)), kit.clock.clock12);
}

export function seasonRuleWords(timer: Timer, kit: CardKit): string {
  const window = countsDays(timer) ? null : onceWindow(timer);
  return window ? `Ends ${dateWords(window.end)}` : cardRuleWords(timer, kit);
}

export function seasonCountdown(progress: OnceProgress): readonly [label: string, value: string] {
  const { started, ended, endsIn, startsIn } = progress;
  if (ended) return ["Ended", ""];
  return started ? ["Ends in", spanWords(endsIn)] : ["Starts in", spanWords(startsIn)];
}

/** Why a timer's times are in doubt; null when they are not. */
export function doubtWords({ confidence, unconfirmed }: Timer): string | null {
  if (confidence === "single") return unconfirmed ?? "One site reports it.";
  if (confidence !== "unsettled") return null;
  return unconfirmed ?? "The sites disagree; the game has the last word.";
}
