import { type RefCallback, useCallback, useState } from "react";

/** Whether an element can be seen, or nearly; and the ref that watches it. */
export function useOnScreen(): [isOnScreen: boolean, watch: RefCallback<Element>] {
  const [isOnScreen, setOnScreen] = useState(false);
  const watch = useCallback((element: Element) => {
    const observer = new IntersectionObserver(
      entries => setOnScreen(entries.at(-1)?.isIntersecting ?? false),
      { scrollMargin: "200px" },
    );
    observer.observe(element);
    return () => observer.disconnect();
  }, []);
  return [isOnScreen, watch];
}
