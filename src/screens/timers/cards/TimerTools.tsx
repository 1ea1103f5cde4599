import type { Timer } from "../../../../shared/timers/types";
import { TimerIcon } from "../../../shell/Icon";
import type { CardKit } from "./card-kit";

interface TimerToolsProps {
  readonly timer: Timer;
  readonly kit: CardKit;
}

export function TimerTools({ timer: { id, name }, kit: { settings, change } }: TimerToolsProps) {
  const isPinned = settings.pinned.includes(id);
  return (
    <>
      <button
        type="button"
        className="icon-btn"
        aria-pressed={isPinned}
        aria-label={`Pin ${name}`}
        title={isPinned ? "Pinned first" : "Pin it first"}
        onClick={() =>
          change(({ pinned }) => ({
            pinned: isPinned ? pinned.filter(other => other !== id) : [...pinned, id],
          }))
        }
      >
        <TimerIcon name={isPinned ? "starOn" : "star"} />
      </button>
      <button
        type="button"
        className="icon-btn"
        aria-label={`Hide ${name}`}
        title="Hide it (Hidden, at the bottom, brings it back)"
        onClick={() => change(({ hidden }) => ({ hidden: [...hidden, id] }))}
      >
        <TimerIcon name="eyeOff" />
      </button>
    </>
  );
}
