import { type RefObject, useLayoutEffect, useRef } from "react";

/** How far the pointer has to go before a card may open again, in pixels: no hand is quite at rest. */
const AWAY = 8;

/**
 * A drawer that opens or closes gives the list beside it another width, and other things come under the
 * pointer. Their cards wait until it moves on: nobody asked for them, and they would cover the drawer.
 */
export function useRestingCards(ref: RefObject<HTMLElement | null>): void {
  const look = useRef(() => {});
  useLayoutEffect(() => {
    const list = ref.current;
    if (!list) return;
    let width = list.clientWidth;
    let from: PointerEvent | null = null;
    let resting = new AbortController();

    look.current = () => {
      if (list.clientWidth === width) return;
      width = list.clientWidth;
      from = null;
      wake();
      resting = new AbortController();
      const first = { capture: true, signal: resting.signal };
      window.addEventListener("pointermove", follow, first);
      // Only cards listen to these: a click still reaches what lies under the pointer.
      for (const type of ["pointerover", "pointermove"]) {
        list.addEventListener(type, event => event.stopPropagation(), first);
      }
    };
    const follow = (event: PointerEvent) => {
      from ??= event;
      if (Math.hypot(event.x - from.x, event.y - from.y) >= AWAY) wake();
    };
    const wake = () => resting.abort();
    const observer = new ResizeObserver(() => look.current());
    observer.observe(list);
    return () => {
      observer.disconnect();
      wake();
    };
  }, [ref]);
  // The observer alone may come too late: the browser first tells what is under the pointer now.
  useLayoutEffect(() => look.current());
}
