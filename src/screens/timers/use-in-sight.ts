import { type RefCallback, useCallback, useState } from "react";
import { slotOf } from "../../timers/slots";

interface Sight {
  readonly isInSight: boolean;
  /** `now`, which out of sight moves only every 15 seconds: then a memoised piece is left alone. */
  readonly time: number;
  /** The ref of the element that is seen or not. */
  readonly watch: RefCallback<HTMLElement>;
}

/**
 * For a piece of the page that tells the time: hardly any of them can be seen at once. `keep` is
 * another ref of the element, always the same function.
 */
export function useInSight(now: number, keep?: (element: HTMLElement) => () => void): Sight {
  // Nobody knows at first: a countdown that starts in the past would jump.
  const [isInSight, setInSight] = useState<boolean | null>(null);
  const watch = useCallback(
    (element: HTMLElement) => {
      const observer = new IntersectionObserver(
        entries => setInSight(entries.at(-1)?.isIntersecting ?? false),
        { scrollMargin: "200px" },
      );
      observer.observe(element);
      const leave = keep?.(element);
      return () => {
        observer.disconnect();
        leave?.();
      };
    },
    [keep],
  );
  const time = isInSight === false ? slotOf(now) : now;
  return { isInSight: isInSight === true, time, watch };
}
