import { entryOf, PORTAL_CLOSED } from "../timers/portal";
import { liveStage } from "../timers/progress";
import type { Timer, TimerState } from "../timers/types";
import { chipCountdownWords } from "./words";

/** The words under a marker whose timer runs or comes. */
export interface TimerChip {
  readonly text: string;
  readonly tone: ChipTone;
}

/** Empty while nothing runs; else "live" and how far the window has come, as class names. */
export type ChipTone = "" | "live" | "live closing" | "live ending";

/** `isDown` when the servers usually are: nothing is live then, nor surely over. */
export function timerChip(
  timer: Pick<Timer, "portal">,
  { running, next }: Pick<TimerState, "running" | "next">,
  now: number,
  isDown: boolean,
): TimerChip | null {
  if (!running) {
    const [first] = next;
    return first ? { text: `in ${chipCountdownWords(first.start - now)}`, tone: "" } : null;
  }
  const { start, end } = entryOf(timer, running);
  if (now >= end) return { text: PORTAL_CLOSED, tone: "" };
  const left = `${chipCountdownWords(end - now)} left`;
  if (isDown) return { text: left, tone: "" };
  return {
    text: `${timer.portal ? "PORTAL" : "LIVE"} · ${left}`,
    tone: chipTone(end - now, end - start),
  };
}

function chipTone(left: number, length: number): ChipTone {
  const stage = liveStage(left, length);
  return stage === "live" ? "live" : `live ${stage}`;
}
