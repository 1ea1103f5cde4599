import type { MouseEvent } from "react";

/**
 * The click of a button that takes a question back, and goes with it: the focus returns to the
 * button before it, which had asked.
 */
export function focusBefore(deed: () => void): (click: MouseEvent) => void {
  return ({ currentTarget }) => {
    (currentTarget.previousElementSibling as HTMLElement).focus();
    deed();
  };
}
