import { useCallback, useMemo } from "react";
import { nextResets, resetTimes } from "../../../shared/checklist/resets";
import type {
  ChecklistCharacter,
  ChecklistView,
  CustomTask,
} from "../../../shared/checklist/types";
import { zoneFor } from "../../../shared/timers/schedule";
import type { Timer } from "../../../shared/timers/types";
import { useSame } from "../../records/keep-same";
import type { Schedule } from "../../timers/use-schedule";
import { useTimerStates } from "../../timers/use-timer-states";
import type { RowKit } from "./rows/row-kit";
import { isWatched } from "./rows/task-timing";
import { useOpenTimer } from "./use-open-timer";

/** The kit of a character's rows; the same object until a part of it changes. */
export function useRowKit(
  { tasks, maps, posts, settings: { wireTicks } }: ChecklistView,
  { file, settings: timerSettings }: Schedule,
  { key, custom }: ChecklistCharacter,
  now: number,
  { hiddenNow, change, onEdit }: Pick<RowKit, "hiddenNow" | "change" | "onEdit">,
): RowKit {
  const { region } = timerSettings;
  const openTimer = useOpenTimer();
  const timers = useMemo(() => new Map(file.timers.map(timer => [timer.id, timer])), [file]);
  const watched = useMemo(() => {
    const named = new Set(tasks.map(({ timer }) => timer));
    return file.timers.filter(
      timer => named.has(timer.id) && isWatched(timer) && timer.kind !== "season",
    );
  }, [tasks, file]);
  const zoneOf = useCallback((timer: Timer) => zoneFor(timer.rule, file, region), [file, region]);
  const timerStates = useTimerStates(watched, zoneOf, now);
  const resets = nextResets(file, region, now);

  const onDelete = useCallback(
    (task: CustomTask) => change({ custom: custom.filter(({ id }) => id !== task.id) }),
    [change, custom],
  );

  return useSame({
    owner: key,
    maps,
    posts,
    wireTicks,
    timerSettings,
    timers,
    timerStates,
    resets,
    resetTimes: resetTimes(file, region, resets, timerSettings.clock12),
    hiddenNow,
    change,
    openTimer,
    onEdit,
    onDelete,
  });
}
