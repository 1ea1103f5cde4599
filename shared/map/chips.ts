import { openPortal } from "../timers/portal";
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

export function timerChip(
  timer: Pick<Timer, "portal">,
  { running, next }: Pick<TimerState, "running" | "next">,
  now: number,
): TimerChip | null {
  if (!running) {
    const [first] = next;
    return first ? { text: `in ${chipCountdownWords(first.start - now)}`, tone: "" } : null;
  }
  const portal = openPortal(timer, running, now);
  const { start, end } = portal ?? running;
  return {
    text: `${portal ? "PORTAL" : "LIVE"} · ${chipCountdownWords(end - now)} left`,
    tone: chipTone(end - now, end - start),
  };
}

function chipTone(left: number, length: number): ChipTone {
  const stage = liveStage(left, length);
  return stage === "live" ? "live" : `live ${stage}`;
}
