import { type UIEvent, useDeferredValue } from "react";

/** The player has scrolled down from the page's first cards. */
let isBelow = false;

const onScroll = ({ currentTarget }: UIEvent) => {
  isBelow = currentTarget.scrollTop > 0;
};

/**
 * Whether the page shows what lies below its first cards. When it opens, that comes a moment after
 * them; it is there at once when the player has left the page at a place down there. The pane takes
 * `onScroll`.
 */
export function useWholePage() {
  return { isWhole: useDeferredValue(true, isBelow), onScroll };
}
