import type { MouseEvent } from "react";

/**
 * The click of a button that takes a question back, and goes with it: the focus returns to the
 * button before it, which had asked.
 */
export function focusBefore(deed: () => void): (click: MouseEvent) => void {
  return ({ currentTarget }) => {
    // It stands beside the pressed one: from a bar that sticks to the edge the page would scroll away.
    (currentTarget.previousElementSibling as HTMLElement).focus({ preventScroll: true });
    deed();
  };
}
