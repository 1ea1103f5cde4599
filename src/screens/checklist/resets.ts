import {
  kindOfReset,
  nextResets,
  RESET_KINDS,
  type ResetKind,
  resetTimes,
} from "../../../shared/checklist/resets";
import type { RegionId } from "../../../shared/regions";
import type { TimerFile } from "../../../shared/timers/types";
import { DAY, MINUTE } from "../../../shared/units";
import { WEEKDAYS } from "../../../shared/words/dates";
import { countdownWords, durationWords } from "../../../shared/words/spans";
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
  const resets = nextResets(file, region, now);
  const times = resetTimes(file, region, resets, clock12);
  return RESET_KINDS.map(kind => {
    const at = resets[kind];
    const { label, title, timer, posted } = kindOfReset(kind);
    const words = title(times[kind]);
    const count = `in ${countdownWords(at - now)}`;
    const time = timeWords(at, clock12);
    if (!posted) {
      const day = timer.rule.type === "weekly" ? `${WEEKDAYS[new Date(at).getDay()]} ` : "";
      return { kind, label, count, at: `${day}${time}`, title: words };
    }
    const before = (((resets.daily - at) % DAY) + DAY) % DAY;
    if (before === 0) {
      return {
        kind,
        label,
        count: "turns over with the daily reset",
        at: null,
        title: `${words}, now the moment of the daily reset`,
      };
    }
    return {
      kind,
      label,
      count,
      at: `${time} (${timeWords(at, clock12, "UTC")} UTC)`,
      title: `${words}, now ${durationWords(before / MINUTE)} before the daily reset`,
    };
  });
}
