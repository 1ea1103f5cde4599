import { useCallback } from "react";
import { type NextAlert, nextAlertOf } from "../../../../shared/timers/next-alert";
import { HOUR } from "../../../../shared/units";
import type { Schedule } from "../../../timers/use-schedule";
import { useWorkedOut } from "../../../timers/use-worked-out";
import { earliestTarget, overlayRows, type TimersOverlayRow } from "./overlay-rows";

/** How far ahead the list tells of an alert. */
const NEXT_ALERT_SPAN_MS = HOUR;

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
      const next = nextAlertOf(file, settings, at, NEXT_ALERT_SPAN_MS);
      const changesAt = Math.min(earliestTarget(rows), next?.at ?? Number.POSITIVE_INFINITY);
      return { rows, next, changesAt };
    },
    [schedule, seasons],
  );
  return useWorkedOut(workOut, now);
}
