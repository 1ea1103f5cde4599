import {
  kindOfReset,
  nextResets,
  RESET_KINDS,
  type ResetKind,
} from "../../../shared/checklist/resets";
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
  const resets = nextResets(file, region, now);
  return RESET_KINDS.map(kind => {
    const at = resets[kind];
    const { label, title, togetherTitle, timer, zone } = kindOfReset(kind);
    if (togetherTitle !== null && at === resets.daily) {
      return { kind, label, count: "turns over with it", at: null, title: togetherTitle };
    }
    const time = timeWords(at, clock12);
    const day = timer.rule.type === "weekly" ? `${WEEKDAYS[new Date(at).getDay()]} ` : "";
    const utc = zone === null ? "" : ` (${timeWords(at, clock12, "UTC")} UTC)`;
    return {
      kind,
      label,
      count: `in ${countdownWords(at - now)}`,
      at: `${day}${time}${utc}`,
      title,
    };
  });
}
