import { liveStage } from "../../../../shared/timers/progress";
import { DAY, MINUTE } from "../../../../shared/units";
import { countdownWords } from "../../../../shared/words/spans";
import type { TimersOverlayRow } from "./overlay-rows";

/** How long before its start a timer is worth a look. */
const SOON_MS = 5 * MINUTE;

/** 4:05, 3h 07m, 2d 5h; whole days of a season. */
export function rowCountWords({ kind, target }: TimersOverlayRow, now: number): string {
  if (target === null) return "—";
  const left = target - now;
  return kind === "season" && left >= DAY ? `${Math.ceil(left / DAY)} d` : countdownWords(left);
}

/** How far a row's window has come; undefined while none runs. */
export function rowStage({ running }: TimersOverlayRow, now: number) {
  return running ? liveStage(running.end - now, running.end - running.start) : undefined;
}

/** What the folded list tells. */
export function liveAndSoon(rows: readonly TimersOverlayRow[], now: number) {
  const live = rows.filter(({ running }) => running).sort(byTarget);
  const soon = rows.filter(({ kind, running, target }) => {
    const left = (target ?? now) - now;
    return kind !== "season" && !running && left > 0 && left <= SOON_MS;
  });
  return {
    live: live.length,
    /** The live row that ends first. */
    ending: live[0] ?? null,
    /** The row that starts first, when it starts soon. */
    soon: soon.sort(byTarget)[0] ?? null,
  };
}

function byTarget(a: TimersOverlayRow, b: TimersOverlayRow): number {
  return (a.target ?? 0) - (b.target ?? 0);
}
