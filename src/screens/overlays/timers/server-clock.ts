import { zoneOfServer } from "../../../../shared/timers/schedule";
import { zoneCity } from "../../../../shared/timers/time-words";
import { localZone } from "../../../../shared/timers/zones";
import { timeWords } from "../../../../shared/words/times";
import type { Schedule } from "../../../timers/use-schedule";

export interface ServerClock {
  readonly time: string;
  readonly city: string;
  /** The computer's own clock says the same. */
  readonly isLocal: boolean;
}

export function serverClock({ file, settings }: Schedule, now: number): ServerClock {
  const zone = zoneOfServer(settings.region, file);
  return {
    time: timeWords(now, settings.clock12, zone),
    city: zoneCity(zone),
    isLocal: zone === localZone,
  };
}
