import type { Timer } from "../../../../shared/timers/types";
import { firstPress } from "../../../controls/first-press";
import { TimerIcon } from "../../../controls/Icon";
import { IconButton } from "../../../controls/IconButton";
import type { CardKit } from "../card-kit";

interface TimerToolsProps {
  readonly timer: Timer;
  readonly kit: CardKit;
}

export function TimerTools({ timer: { id, name }, kit: { settings, change } }: TimerToolsProps) {
  const isPinned = settings.pinned.includes(id);
  return (
    <>
      <IconButton
        icon={<TimerIcon name={isPinned ? "starOn" : "star"} />}
        label={`Pin ${name}`}
        title={isPinned ? "Pinned first" : "Pin it first"}
        aria-pressed={isPinned}
        onClick={firstPress(() =>
          change(({ pinned }) => ({
            pinned: isPinned ? pinned.filter(other => other !== id) : [...pinned, id],
          })),
        )}
      />
      <IconButton
        icon={<TimerIcon name="eyeOff" />}
        label={`Hide ${name}`}
        title="Hide it (Hidden, at the bottom, brings it back)"
        onClick={firstPress(() => change(({ hidden }) => ({ hidden: [...hidden, id] })))}
      />
    </>
  );
}
