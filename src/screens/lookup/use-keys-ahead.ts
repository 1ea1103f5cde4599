import { type KeyboardEvent, useEffect, useRef } from "react";

type OnKey = (event: KeyboardEvent<HTMLElement>) => void;

/**
 * On a slow line a search may still be on its way when the player goes on by keyboard: Arrow Down and Enter
 * mean the people that it finds, and not those of the search before. They count once these are there.
 */
export function useKeysAhead(isBusy: boolean, otherwise: OnKey): OnKey {
  const ahead = useRef<{ readonly field: HTMLElement; downs: number; isOpened: boolean }>(null);

  useEffect(() => {
    if (isBusy || !ahead.current) return;
    const { field, downs, isOpened } = ahead.current;
    ahead.current = null;
    const people = field.closest(".lu-tab")?.querySelectorAll<HTMLElement>(".lu-person");
    const person = people?.[Math.min(downs, people.length) - 1];
    if (!person || document.activeElement !== field) return;
    person.focus();
    if (isOpened) person.click();
  }, [isBusy]);

  return event => {
    const field = event.target as HTMLElement;
    if (!isBusy || event.defaultPrevented || !field.matches("input[type=search]")) {
      return otherwise(event);
    }
    const { current } = ahead;
    if (event.key === "ArrowDown") {
      ahead.current = { field, downs: (current?.downs ?? 0) + 1, isOpened: false };
    } else if (event.key === "Enter" && current) {
      current.isOpened = true;
    } else {
      ahead.current = null;
      return;
    }
    event.preventDefault();
  };
}
