import type { KeyboardEvent } from "react";
import type { VirtualWindow } from "../use-virtual-window";
import { stopIn } from "./search-keys";

/**
 * The keys of a row or tile that can be clicked: Enter and Space do what a click on it does, unless they
 * are pressed on a control inside it.
 */
export function activateOnKey(action: () => void) {
  return (event: KeyboardEvent<HTMLElement>) => {
    if (event.key !== "Enter" && event.key !== " ") return;
    if (event.defaultPrevented || isOnOwn("button, input, a[href]", event)) return;
    event.preventDefault();
    action();
  };
}

/**
 * The arrow keys go from row to row, and on tiles also sideways. In a list of which only a part is drawn the
 * other keys go by pages, or to an end.
 */
export function stepThroughRows(
  event: KeyboardEvent<HTMLElement>,
  total: number,
  list?: VirtualWindow,
  columns = 1,
): void {
  const page = list ? list.page * columns : 0;
  const steps: Readonly<Record<string, number>> = {
    ArrowDown: columns,
    ArrowUp: -columns,
    ...(columns > 1 && { ArrowRight: 1, ArrowLeft: -1 }),
    PageDown: page,
    PageUp: -page,
    Home: -total,
    End: total,
  };
  const step = steps[event.key];
  if (!step || event.defaultPrevented || isOnOwn("input", event)) return;

  const { target, currentTarget, key } = event;
  const row = (target as Element).closest("[aria-posinset]");
  // The list itself has the focus when its row has scrolled away.
  const from = row ? Number(row.getAttribute("aria-posinset")) - 1 : (list?.inSight ?? 0) * columns;
  const isArrow = key.startsWith("Arrow");
  const to = isArrow && !row ? from : from + step;
  const next = isArrow ? to : Math.min(Math.max(to, 0), total - 1);
  // Above the first row there may be a search.
  if (next < 0 && key === "ArrowUp") return;
  event.preventDefault();
  // At the end, what has the focus in a row keeps it.
  if (next < 0 || next >= total || (row && next === from)) return;
  list?.bring(Math.floor(next / columns));
  const found = currentTarget.querySelector<HTMLElement>(`[aria-posinset="${next + 1}"]`);
  if (found) stopIn(found)?.focus();
}

/** Whether a key was pressed on a control that stands inside. */
function isOnOwn(controls: string, { target, currentTarget }: KeyboardEvent<HTMLElement>): boolean {
  const control = (target as Element).closest(controls);
  return control !== null && control !== currentTarget && currentTarget.contains(control);
}
