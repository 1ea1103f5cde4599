import type { ReactNode } from "react";
import { moveFocus } from "../../../../controls/radio-keys";

interface ChipsProps {
  /** Read out as the row's name. */
  readonly label: string;
  readonly children: ReactNode;
}

/** A row of chips of which one holds. */
export function Chips({ label, children }: ChipsProps) {
  return (
    <div className="chips" role="radiogroup" aria-label={label} onKeyDown={moveFocus}>
      {children}
    </div>
  );
}

interface ChipProps {
  readonly label: string;
  readonly title?: string;
  readonly isOn: boolean;
  /** It can't be picked now; its title says why. */
  readonly isOff?: boolean;
  readonly onPick: () => void;
}

export function Chip({ label, title, isOn, isOff = false, onPick }: ChipProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a button looks and presses the same everywhere.
    <button
      type="button"
      className="chip cut"
      role="radio"
      aria-checked={isOn && !isOff}
      // Not `disabled`: the reason has to be reachable.
      aria-disabled={isOff || undefined}
      title={title}
      onClick={isOff ? undefined : onPick}
    >
      {label}
    </button>
  );
}
