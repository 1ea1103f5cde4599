import { type ReactNode, useDeferredValue, useState } from "react";
import type { Timer } from "../../../shared/timers/types";
import { keptChoice } from "../../choices/use-kept-choice";
import { TimerIcon } from "../../controls/Icon";
import type { CardLink } from "./use-shown-choice";

/** As the player left it; what a link opens is not his choice. */
const OPEN = keptChoice(false);

interface PendingTimersProps {
  readonly timers: readonly Timer[];
  readonly card: (timer: Timer) => ReactNode;
  /** A link to one of them opens the fold. */
  readonly link: CardLink | null;
}

/** The timers that the Global servers don't have yet, folded away until asked for. */
export function PendingTimers({ timers, card, link }: PendingTimersProps) {
  const [isOpen, setOpen] = useState(OPEN.now);
  // The pressed line shows at once, and its cards a moment later.
  const areShown = useDeferredValue(isOpen);
  const [followed, setFollowed] = useState<CardLink | null>(null);
  if (link !== followed) {
    setFollowed(link);
    if (timers.some(({ id }) => id === link?.id)) setOpen(true);
  }
  if (timers.length === 0) return null;
  return (
    <>
      <button
        type="button"
        className="tm-fold"
        aria-expanded={isOpen}
        onClick={() => {
          OPEN.choose(!isOpen);
          setOpen(!isOpen);
        }}
      >
        <TimerIcon name="chevron" />
        Not on Global servers yet ({timers.length})
      </button>
      {areShown && <div className="tm-cards">{timers.map(timer => card(timer))}</div>}
    </>
  );
}
