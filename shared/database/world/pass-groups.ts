/*
 * Turns the flat list of pass rows into passes with their track and missions, and attendance logs
 * with their days, then searches a track and words its levels and rewards. Rows are linked by key:
 * `pass` for tracks and missions, `event` for days. A row whose key matches no parent appears in
 * no group.
 */
import { remembered } from "../../remembered";
import { numberText } from "../../words/numbers";
import { rowPicker } from "../list/row-picker";
import type {
  AttendanceDay,
  AttendanceLog,
  Pass,
  PassMission,
  PassRow,
  TrackLevel,
} from "./passes";
import type { RewardRecord } from "./rewards";

export interface PassGroup {
  readonly pass: Pass;
  /** By rising level. */
  readonly track: readonly TrackLevel[];
  readonly missions: readonly PassMission[];
}

export interface AttendanceGroup {
  readonly log: AttendanceLog;
  readonly days: readonly AttendanceDay[];
}

/** The passes and attendance logs, each with what belongs to it. */
export const groupPasses = remembered((rows: readonly PassRow[]) => {
  // The type predicate narrows the rows, so that fields such as `level` or `event` can be read
  // below. Each filter makes a new array, which is why sorting in place leaves the input alone.
  const ofType = <Type extends PassRow["type"]>(type: Type) =>
    rows.filter((row): row is Extract<PassRow, { type: Type }> => row.type === type);
  const [track, missions, days] = [ofType("track"), ofType("mission"), ofType("attendance")];
  return {
    passes: ofType("pass").map(
      (pass): PassGroup => ({
        pass,
        track: track.filter(row => row.pass === pass.key).sort((a, b) => a.level - b.level),
        missions: missions.filter(row => row.pass === pass.key),
      }),
    ),
    logs: ofType("event").map(
      (log): AttendanceGroup => ({
        log,
        days: days.filter(row => row.event === log.key).sort((a, b) => a.day - b.day),
      }),
    ),
  };
});

const pickLevels = rowPicker<TrackLevel, "level">({
  // The level goes in as bare digits, so "99" finds level 99 while "past" finds nothing through
  // the label.
  texts: ({ free, premium, level }) => [
    ...[...free, ...premium].map(reward => reward.name),
    String(level),
  ],
  orders: { level: (a, b) => a.level - b.level },
});

export function searchPassTrack(
  track: readonly TrackLevel[],
  query: string,
): readonly TrackLevel[] {
  return pickLevels(track, { query, sort: "level" });
}

/** "Level 12", and "Past 100" for what every further level gives. */
export function passLevelText({ level, repeat }: TrackLevel, { maxLevel }: Pass): string {
  // The repeating row carries a level beyond the last, such as 101, so the text uses the pass's
  // maxLevel instead.
  return repeat ? `Past ${maxLevel}` : `Level ${level}`;
}

/** "Enhance Stone × 1,500" */
export function rewardLineText({ name, count = 1 }: RewardRecord): string {
  // A missing count is taken as 1, and 1 is not written out.
  return count > 1 ? `${name} × ${numberText(count)}` : name;
}
