import { MINUTE } from "../units";
import type { Timer, TimerWindow } from "./types";

/** The portal of a running window while it lets players in; the window runs on for those inside. */
export function openPortal(
  { portal = 0 }: Pick<Timer, "portal">,
  { start }: TimerWindow,
  now: number,
): TimerWindow | null {
  const end = start + portal * MINUTE;
  return now < end ? { start, end } : null;
}
