import { liveStage } from "../timers/progress";
import type { TimerState } from "../timers/types";
import { MINUTE } from "../units";
import { chipCountdownWords } from "./words";

/** The words under a marker whose timer runs or comes. */
export interface TimerChip {
  readonly text: string;
  readonly tone: ChipTone;
}

/** Empty while nothing runs; else "live" and how far the window has come, as class names. */
export type ChipTone = "" | "live" | "live closing" | "live ending";

/** `portalMinutes` is how long a window lets in at its start, for timers that do that. */
export function timerChip(
  { running, next }: Pick<TimerState, "running" | "next">,
  now: number,
  portalMinutes = 0,
): TimerChip | null {
  if (!running) {
    const [first] = next;
    return first ? { text: `in ${chipCountdownWords(first.start - now)}`, tone: "" } : null;
  }
  const portalCloses = running.start + portalMinutes * MINUTE;
  const isPortalOpen = now < portalCloses;
  const end = isPortalOpen ? portalCloses : running.end;
  return {
    text: `${isPortalOpen ? "PORTAL" : "LIVE"} · ${chipCountdownWords(end - now)} left`,
    tone: chipTone(end - now, end - running.start),
  };
}

function chipTone(left: number, length: number): ChipTone {
  const stage = liveStage(left, length);
  return stage === "live" ? "live" : `live ${stage}`;
}
