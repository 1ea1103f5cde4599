import { hasAlerts } from "../../../../shared/timers/next-alert";
import type { Timer } from "../../../../shared/timers/types";
import { firstPress } from "../../../controls/first-press";
import { TimerIcon } from "../../../controls/Icon";
import { IconButton } from "../../../controls/IconButton";
import type { CardKit } from "../card-kit";

interface TimerToolsProps {
  readonly timer: Timer;
  readonly kit: CardKit;
}

export function TimerTools({ timer, kit: { settings, change } }: TimerToolsProps) {
  const { id, name } = timer;
  const isPinned = settings.pinned.includes(id);
  // As a link shows it.
  const isHidden = settings.hidden.includes(id);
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
        title={isHidden ? "Show it again" : hideWords(hasAlerts(timer, settings))}
        aria-pressed={isHidden}
        onClick={firstPress(() =>
          change(({ hidden }) => ({
            hidden: isHidden ? hidden.filter(other => other !== id) : [...hidden, id],
          })),
        )}
      />
    </>
  );
}

function hideWords(alerts: boolean): string {
  return `Hide it${alerts ? " and end its alerts" : ""} (Hidden, at the bottom, brings it back)`;
}
