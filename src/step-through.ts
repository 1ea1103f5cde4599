import type { KeyboardEvent } from "react";

/**
 * The arrow keys lead up and down through all elements of that kind, from the one with the focus. Keys
 * that a list in between has used are left alone.
 */
export function stepThrough(selector: string) {
  return (event: KeyboardEvent<HTMLElement>): void => {
    if (event.defaultPrevented) return;
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    const stops = [...event.currentTarget.querySelectorAll<HTMLElement>(selector)];
    const place = stops.indexOf(event.target as HTMLElement);
    const next = step && place >= 0 ? stops[place + step] : null;
    if (!next) return;
    event.preventDefault();
    next.focus();
  };
}
