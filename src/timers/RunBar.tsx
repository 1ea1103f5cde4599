import { progressFraction } from "../../shared/timers/progress";
import type { TimerWindow } from "../../shared/timers/types";

interface RunBarProps extends TimerWindow {
  readonly now: number;
}

/** How much of a running window has passed. */
export function RunBar({ start, end, now }: RunBarProps) {
  const share = progressFraction(start, end, now);
  return <div className="progress" style={{ "--fill": `${(share * 100).toFixed(2)}%` }} />;
}
