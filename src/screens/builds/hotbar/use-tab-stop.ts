import { type FocusEvent, type KeyboardEvent, type RefObject, useRef, useState } from "react";

const DIRECTIONS: Readonly<Record<string, readonly [x: number, y: number]>> = {
  ArrowRight: [1, 0],
  ArrowLeft: [-1, 0],
  ArrowDown: [0, 1],
  ArrowUp: [0, -1],
};

export interface TabStop {
  /** For the element around all of them. */
  readonly group: {
    readonly ref: RefObject<HTMLDivElement | null>;
    readonly onKeyDown: (event: KeyboardEvent) => void;
    readonly onFocus: (event: FocusEvent) => void;
  };
  /** For each element that can have the focus. */
  readonly stop: (id: string) => { readonly "data-stop": string; readonly tabIndex: number };
}

/** Makes a group of many controls one stop of the Tab key: within it, the arrow keys move. */
export function useTabStop(ids: readonly string[]): TabStop {
  const group = useRef<HTMLDivElement>(null);
  const [focused, setFocused] = useState(ids[0]);
  const current = focused !== undefined && ids.includes(focused) ? focused : ids[0];

  function onKeyDown(event: KeyboardEvent) {
    const direction = DIRECTIONS[event.key];
    // The browser's way back, which nobody means who moves about in here.
    if (direction && event.altKey) event.preventDefault();
    if (!direction || event.altKey || event.ctrlKey || event.metaKey) return;
    event.preventDefault();
    const stops = [...(group.current?.querySelectorAll<HTMLElement>("[data-stop]") ?? [])];
    nearest(stops, event.target as HTMLElement, direction)?.focus();
  }

  return {
    group: {
      ref: group,
      onKeyDown,
      onFocus({ target }) {
        const { stop } = (target as HTMLElement).dataset;
        if (stop !== undefined) setFocused(stop);
      },
    },
    stop: id => ({ "data-stop": id, tabIndex: id === current ? 0 : -1 }),
  };
}

/** The next element in a direction; one that lies straight ahead before a closer one beside the way. */
function nearest(
  elements: readonly HTMLElement[],
  from: HTMLElement,
  [x, y]: readonly [x: number, y: number],
): HTMLElement | null {
  const centre = (element: HTMLElement) => {
    const { left, top, width, height } = element.getBoundingClientRect();
    return { x: left + width / 2, y: top + height / 2 };
  };
  const start = centre(from);
  let found: HTMLElement | null = null;
  let shortest = Number.POSITIVE_INFINITY;
  for (const element of elements) {
    const { x: left, y: top } = centre(element);
    const ahead = (left - start.x) * x + (top - start.y) * y;
    const aside = Math.abs((left - start.x) * y) + Math.abs((top - start.y) * x);
    if (ahead < 2 || ahead + 3 * aside >= shortest) continue;
    found = element;
    shortest = ahead + 3 * aside;
  }
  return found;
}
