import type { KeyboardEvent } from "react";

type KeyHandler = (event: KeyboardEvent<HTMLElement>) => void;

const STEPS: Readonly<Record<string, number>> = {
  ArrowRight: 1,
  ArrowDown: 1,
  ArrowLeft: -1,
  ArrowUp: -1,
};

/** The arrow keys only move the focus through a group, where a choice may read data or clear a list. */
export const moveFocus: KeyHandler = event => {
  const buttons = buttonsOf(event);
  const place = nextPlace(event, buttons.indexOf(event.target as HTMLElement), buttons.length);
  buttons[place ?? -1]?.focus();
};

/** The arrow keys choose, as in a group of radio buttons. `ids` are those of its enabled buttons. */
export function radioKeys<Id>(
  ids: readonly Id[],
  value: Id,
  onChange: (id: Id) => void,
): KeyHandler {
  return event => {
    const place = nextPlace(event, Math.max(0, ids.indexOf(value)), ids.length);
    if (place === null) return;
    onChange(ids[place] as Id);
    buttonsOf(event)[place]?.focus();
  };
}

function buttonsOf(event: KeyboardEvent<HTMLElement>): HTMLElement[] {
  return [...event.currentTarget.querySelectorAll<HTMLElement>('[role="radio"]:not(:disabled)')];
}

/** Where an arrow key leads from a place, around both ends; null for any other key. */
function nextPlace(event: KeyboardEvent, from: number, count: number): number | null {
  const step = STEPS[event.key];
  if (!step || count === 0) return null;
  event.preventDefault();
  return (from + step + count) % count;
}
