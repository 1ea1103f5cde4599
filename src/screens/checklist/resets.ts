import { nextResets } from "../../../shared/checklist/resets";
import type { ResetKind } from "../../../shared/checklist/types";
import type { RegionId } from "../../../shared/regions";
import type { TimerFile } from "../../../shared/timers/types";
import { WEEKDAYS } from "../../../shared/words/dates";
import { countdownWords } from "../../../shared/words/spans";
import { timeWords } from "../../../shared/words/times";

export interface ResetPiece {
  readonly kind: ResetKind;
  readonly label: string;
  readonly count: string;
  /** The computer's own time. */
  readonly at: string | null;
  readonly title: string;
}

/** The countdowns to the next turnovers. */
export function resetPieces(
  file: TimerFile,
  region: RegionId,
  now: number,
  clock12: boolean,
): ResetPiece[] {
  const { daily, weekly, attendance } = nextResets(file, region, now);
  const inWords = (at: number) => `in ${countdownWords(at - now)}`;
  const time = (at: number, zone?: string) => timeWords(at, clock12, zone);
  // It falls on the daily reset while the US keeps standard time.
  const isTogether = attendance === daily;
  return [
    {
      kind: "daily",
      label: "Daily reset",
      count: inWords(daily),
      at: time(daily),
      title: "The daily rows clear: 16:00 Seoul time, 07:00 UTC",
    },
    {
      kind: "weekly",
      label: "Weekly reset",
      count: inWords(weekly),
      at: `${WEEKDAYS[new Date(weekly).getDay()]} ${time(weekly)}`,
      title: "The weekly rows clear: Wednesday at the daily reset",
    },
    {
      kind: "attendance",
      label: "Attendance",
      count: isTogether ? "turns over with it" : inWords(attendance),
      at: isTogether ? null : `${time(attendance)} (${time(attendance, "UTC")} UTC)`,
      title: isTogether
        ? "Both attendance logs turn over at 11 PM Pacific time, now the moment of the daily reset"
        : "Both attendance logs turn over at 11 PM Pacific time: an hour before the daily reset while the US keeps summer time",
    },
  ];
}
