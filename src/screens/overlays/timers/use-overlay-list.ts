import { useCallback } from "react";
import type { Schedule } from "../../../timers/use-schedule";
import { useWorkedOut } from "../../../timers/use-worked-out";
import { type NextAlert, nextAlertOf } from "./next-alert";
import { earliestTarget, overlayRows, type TimersOverlayRow } from "./overlay-rows";

interface OverlayList {
  readonly rows: readonly TimersOverlayRow[];
  readonly next: NextAlert | null;
}

/** The list's rows and its next alert; the same until one of them may have changed. */
export function useOverlayList(
  schedule: Schedule | null,
  seasons: boolean,
  now: number,
): OverlayList {
  const workOut = useCallback(
    (at: number) => {
      if (!schedule) return { rows: [], next: null, changesAt: Number.POSITIVE_INFINITY };
      const { file, settings } = schedule;
      const rows = overlayRows(file, settings, at, seasons);
      const next = nextAlertOf(file, settings, at);
      const changesAt = Math.min(earliestTarget(rows), next?.at ?? Number.POSITIVE_INFINITY);
      return { rows, next, changesAt };
    },
    [schedule, seasons],
  );
  return useWorkedOut(workOut, now);
}
