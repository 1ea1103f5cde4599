import { useLayoutEffect, useRef } from "react";

/**
 * Keeps how far a box is scrolled sideways. A row that others overtake is taken out of
 * the page and put back, and would start from the left again.
 */
export function useSidewaysScroll() {
  const box = useRef<HTMLDivElement>(null);
  const left = useRef(0);
  useLayoutEffect(() => {
    if (box.current && left.current > 0) box.current.scrollLeft = left.current;
  });
  const onScroll = () => {
    left.current = box.current?.scrollLeft ?? 0;
  };
  return { ref: box, onScroll };
}
