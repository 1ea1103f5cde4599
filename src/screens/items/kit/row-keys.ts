import type { KeyboardEvent } from "react";

/** Controls inside a row keep their keys. */
const OWN_KEYS = "button, input, a[href]";

/**
 * The keys of a row or tile that can be clicked: Enter and Space do what a click on it does, unless they
 * are pressed on a control inside it.
 */
export function activateOnKey(action: () => void) {
  return (event: KeyboardEvent<HTMLElement>) => {
    if (event.key !== "Enter" && event.key !== " ") return;
    if (event.defaultPrevented || isOnControl(event)) return;
    event.preventDefault();
    action();
  };
}

/** The arrow keys go from row to row, and on tiles also sideways. */
export function stepThroughRows(event: KeyboardEvent<HTMLElement>, columns: number): void {
  const steps: Readonly<Record<string, number>> = {
    ArrowDown: columns,
    ArrowUp: -columns,
    ...(columns > 1 && { ArrowRight: 1, ArrowLeft: -1 }),
  };
  const step = steps[event.key];
  if (!step || event.defaultPrevented || isOnControl(event)) return;
  event.preventDefault();

  const list = event.currentTarget;
  const rows = [...list.querySelectorAll<HTMLElement>("[aria-posinset]")];
  const from = rows.findIndex(row => row.contains(event.target as Node));
  const { top } = list.getBoundingClientRect();
  const next =
    from === -1 ? rows.find(row => row.getBoundingClientRect().top >= top) : rows[from + step];
  // A row that does nothing by itself leaves the focus to what stands in it.
  const stop = next?.matches("[tabindex]") ? next : next?.querySelector<HTMLElement>("[tabindex]");
  stop?.focus();
}

function isOnControl({ target, currentTarget }: KeyboardEvent<HTMLElement>): boolean {
  const control = (target as Element).closest(OWN_KEYS);
  return control !== null && control !== currentTarget && currentTarget.contains(control);
}
