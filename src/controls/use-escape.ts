import { useEffect, useEffectEvent } from "react";

/** What the key closes: what was opened last stands at the end. */
const opened: (() => void)[] = [];

/**
 * Escape closes what was opened last, wherever the focus is: one thing with each press. Whoever needs the
 * key for something smaller, as an open list does, prevents its default.
 */
export function useEscape(isOpen: boolean, onEscape: () => void): void {
  const hear = useEffectEvent(onEscape);
  useEffect(() => {
    if (!isOpen) return;
    const close = () => hear();
    opened.push(close);
    window.addEventListener("keydown", closeLast);
    return () => void opened.splice(opened.indexOf(close), 1);
  }, [isOpen]);
}

function closeLast(event: KeyboardEvent): void {
  const close = opened.at(-1);
  if (event.key !== "Escape" || event.defaultPrevented || !close) return;
  // Or the same press would also empty the search field that it was made in.
  event.preventDefault();
  close();
}
