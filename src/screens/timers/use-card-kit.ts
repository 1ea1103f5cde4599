import { useCallback, useMemo } from "react";
import { zoneFor } from "../../../shared/timers/schedule";
import type { Timer, TimersView } from "../../../shared/timers/types";
import { bridge } from "../../bridge";
import { playTone } from "../../timers/tone-sounds";
import type { CardKit } from "./card-kit";
import { changeTimers } from "./use-timers";

/** `serverZone` is the zone of the region's server. */
export function useCardKit({ file, settings }: TimersView, serverZone: string): CardKit {
  const { region, clock12, serverTime } = settings;
  const zoneOf = useCallback(
    (timer: Pick<Timer, "rule">) => zoneFor(timer.rule, file, region),
    [file, region],
  );
  const clock = useMemo(
    () => ({ clock12, server: serverTime ? serverZone : null }),
    [clock12, serverTime, serverZone],
  );
  return useMemo(
    () => ({
      clock,
      settings,
      zoneOf,
      change: changeTimers,
      preview: tone => playTone(tone, settings.volume),
      async testTone(tone) {
        const isPlayed = await bridge.testSound(tone);
        if (!isPlayed) playTone(tone ?? settings.tone, settings.volume);
      },
    }),
    [clock, settings, zoneOf],
  );
}
