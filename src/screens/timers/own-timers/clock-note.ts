import { type RegionId, regionName } from "../../../../shared/regions";
import type { CustomFields } from "../../../../shared/timers/custom-timers";
import { minuteOfDay } from "../../../../shared/timers/schedule";
import { timesWords } from "../../../../shared/timers/schedule-words";
import { counted } from "../../../../shared/words/numbers";

/** That a timer was made on another region's clock. `serverLabel` names this one's, as "Berlin time". */
export function clockNote(
  { rule }: CustomFields,
  madeFor: RegionId | null,
  region: RegionId,
  serverLabel: string,
  clock12: boolean,
): string | null {
  if (madeFor === null || madeFor === region || !("at" in rule)) return null;
  const times = `${timesWords(rule.at.map(minuteOfDay), clock12)} ${serverLabel}`;
  return `Made for ${regionName(madeFor)}'s server clock; on ${regionName(region)} it will run at ${times}.`;
}

/** How the own timers move with a change of region; null when none does. */
export function movedNote(
  own: readonly CustomFields[],
  from: RegionId | null,
  region: RegionId,
  serverLabel: string,
  clock12: boolean,
): string | null {
  if (from === null || from === region) return null;
  const moved = own.filter(({ rule }) => "at" in rule);
  const [first] = moved;
  if (!first) return null;
  if (moved.length === 1) {
    return `${first.name}: ${clockNote(first, from, region, serverLabel, clock12)}`;
  }
  return `${counted(moved.length, "timer")} of yours were made for ${regionName(from)}'s server clock; on ${regionName(region)} they will run at the same times in ${serverLabel}.`;
}
