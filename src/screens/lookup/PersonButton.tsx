import type { ReactNode } from "react";
import { firstPress } from "../../controls/first-press";

interface PersonButtonProps {
  readonly isPicked: boolean;
  /** It is looked for already. */
  readonly isBusy?: boolean;
  readonly onPick: () => void;
  readonly children: ReactNode;
}

/** A character to pick from one of the lists. */
export function PersonButton({ isPicked, isBusy = false, onPick, children }: PersonButtonProps) {
  return (
    <button
      type="button"
      className="lu-person"
      aria-pressed={isPicked}
      // Really disabled, it would lose the keyboard's focus.
      aria-disabled={isBusy}
      onClick={firstPress(() => {
        if (!isBusy) onPick();
      })}
    >
      {children}
    </button>
  );
}
