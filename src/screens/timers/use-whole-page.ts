import { useDeferredValue, useEffect } from "react";

let wasOpen = false;

/**
 * Whether the page shows what lies below its first cards. When it opens first, that comes a moment
 * after them; later it is there at once, since the player may have left the page at a place down there.
 */
export function useWholePage(): boolean {
  const isWhole = useDeferredValue(true, wasOpen);
  useEffect(() => {
    wasOpen = true;
  }, []);
  return isWhole;
}
