import { useMemo, useState } from "react";
import { type NextAlert, nextAlertOf } from "./next-alert";
import { earliestTarget, overlayRows, type TimersOverlayRow } from "./overlay-rows";
import type { Schedule } from "./use-schedule";

const OVERLAY_GRID_MS = 15_000;

interface OverlayList {
  readonly rows: readonly TimersOverlayRow[];
  readonly next: NextAlert | null;
}

/**
 * The list's rows and its next alert: worked out every 15 seconds, and at once when one of them
 * is reached. In between the same rows serve every redraw.
 */
export function useOverlayList(
  schedule: Schedule | null,
  seasons: boolean,
  now: number,
): OverlayList {
  const [workedOutAt, setWorkedOutAt] = useState(now);
  const list = useMemo(() => {
    if (!schedule) return { rows: [], next: null, changesAt: Number.POSITIVE_INFINITY };
    const { file, settings } = schedule;
    const rows = overlayRows(file, settings, workedOutAt, seasons);
    const next = nextAlertOf(file, settings, workedOutAt);
    const changesAt = Math.min(earliestTarget(rows), next?.at ?? Number.POSITIVE_INFINITY);
    return { rows, next, changesAt };
  }, [schedule, seasons, workedOutAt]);
  const isCurrent = slotOf(now) === slotOf(workedOutAt) && now < list.changesAt;
  if (!isCurrent) setWorkedOutAt(now);
  return list;
}

function slotOf(instant: number): number {
  return Math.floor(instant / OVERLAY_GRID_MS);
}
