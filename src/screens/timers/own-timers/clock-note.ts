import { type RegionId, regionName } from "../../../../shared/regions";
import type { CustomFields } from "../../../../shared/timers/custom-timers";
import { minuteOfDay } from "../../../../shared/timers/schedule";
import { timesWords } from "../../../../shared/timers/schedule-words";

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
