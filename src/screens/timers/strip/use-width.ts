import { type RefCallback, useCallback, useState } from "react";

/** An element's width in pixels, `assumed` until it has been measured; and the ref that measures it. */
export function useWidth(assumed: number): [width: number, measure: RefCallback<Element>] {
  const [width, setWidth] = useState(assumed);
  const measure = useCallback((element: Element) => {
    const observer = new ResizeObserver(([entry]) => {
      if (entry) setWidth(entry.contentRect.width);
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, []);
  return [width, measure];
}
