import { TimerIcon } from "../../../controls/Icon";
import type { TaskTiming } from "./task-timing";

interface TaskTimerChipProps {
  readonly timing: TaskTiming;
  readonly onOpen: (id: string) => void;
}

/** The countdown of the timer that a task leans on. */
export function TaskTimerChip({ timing, onOpen }: TaskTimerChipProps) {
  const { timer, words, title, stage, alerts } = timing;
  return (
    <button
      type="button"
      className="chip cl-timer"
      data-kind={timer.kind}
      data-stage={stage ?? undefined}
      title={title}
      onClick={() => onOpen(timer.id)}
    >
      <span className="sr-only">{timer.name}: </span>
      {alerts && <TimerIcon name="bell" label="Alerts on" />}
      {words}
    </button>
  );
}
