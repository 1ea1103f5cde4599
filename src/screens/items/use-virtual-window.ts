import {
  type RefObject,
  startTransition,
  useCallback,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { flushSync } from "react-dom";

/** How long after its last scroll a list counts as moving. */
const SCROLL_SETTLE_MS = 140;

export interface VirtualWindow {
  /** For the list's element. */
  readonly ref: RefObject<HTMLDivElement | null>;
  /** The rows to draw: from the first to before the last. */
  readonly first: number;
  readonly last: number;
  /** The first one that the player sees. */
  readonly inSight: number;
  /** How many are in sight in whole. */
  readonly page: number;
  /** Of all rows, in pixels. */
  readonly height: number;
  readonly moving: boolean;
  readonly scrollTo: (top: number) => void;
  /** Scrolls no further than a row needs to be in sight, and has it drawn. */
  readonly bring: (row: number) => void;
  /** The next drawing finds the list scrolled there: no row that stays in sight is gone for a moment. */
  readonly drawAt: (top: number) => void;
}

/** The places of rows that the player can see. */
interface Sight {
  readonly from: number;
  readonly to: number;
}

/**
 * Which rows of a long list have to be drawn (virtualised): those in sight and `overscan` beyond each
 * edge. Rows are `pitch` pixels from one to the next. With `outer`, the list scrolls with what it stands
 * in, and whatever stands above it has to lie in elements with a box of their own, or the list doesn't
 * notice their growth.
 */
export function useVirtualWindow(
  count: number,
  pitch: number,
  overscan = 6,
  outer = false,
): VirtualWindow {
  const ref = useRef<HTMLDivElement>(null);
  // A list that scrolls by itself begins with what a window can show at most: a second drawing of all
  // its rows would cost as much again.
  const [sight, setSight] = useState<Sight>(() => ({
    from: 0,
    to: outer ? 0 : Math.ceil(window.innerHeight / pitch) - overscan,
  }));
  const [moving, setMoving] = useState(false);
  /** After a leap, those beyond the edges wait until the others show. */
  const [isHasty, setHasty] = useState(false);
  const measure = useRef(() => {});
  const bring = useRef((_row: number) => {});
  const wantedTop = useRef<number | null>(null);

  // Before anything is measured: only now is the list as high as that place needs it.
  useLayoutEffect(() => {
    if (wantedTop.current === null || !ref.current) return;
    ref.current.scrollTop = wantedTop.current;
    wantedTop.current = null;
  });
  useLayoutEffect(() => {
    const list = ref.current;
    if (!list) return;
    const scroller = outer ? scrollParentOf(list) : list;
    if (!scroller) {
      setSight({ from: 0, to: Number.POSITIVE_INFINITY });
      return;
    }

    const topOf = () => (scroller === list ? list.scrollTop : hiddenHeight(list, scroller));
    bring.current = row => {
      const above = row * pitch - topOf();
      const below = above + pitch - scroller.clientHeight;
      scroller.scrollTop += above < 0 ? above : Math.max(0, below);
      flushSync(measure.current);
    };
    measure.current = () => {
      const { from, to } = sightAt(topOf(), scroller.clientHeight, pitch);
      setSight(kept => (kept.from === from && kept.to === to ? kept : { from, to }));
    };
    let frame = 0;
    let rest: ReturnType<typeof setTimeout>;
    const onScroll = () => {
      setMoving(true);
      clearTimeout(rest);
      rest = setTimeout(setMoving, SCROLL_SETTLE_MS, false);
      // Drawn within the frame that shows the new place: later, a fast scroll would show gaps.
      frame ||= requestAnimationFrame(() => {
        frame = 0;
        flushSync(measure.current);
      });
    };

    const observer = new ResizeObserver(() => measure.current());
    observer.observe(scroller);
    if (outer) for (const child of scroller.children) observer.observe(child);
    scroller.addEventListener("scroll", onScroll, { passive: true });
    return () => {
      scroller.removeEventListener("scroll", onScroll);
      observer.disconnect();
      cancelAnimationFrame(frame);
      clearTimeout(rest);
    };
  }, [pitch, outer]);
  // A list that has become shorter may end above the place it was scrolled to. At its top it is measured
  // when it has been laid out anyway.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the count is what changes the place.
  useLayoutEffect(() => {
    if (outer || sight.from > 0) measure.current();
  }, [count, pitch, outer]);

  // The page around a list may have scrolled far past its end.
  const beyond = isHasty ? 0 : overscan;
  const first = Math.min(Math.max(0, sight.from - beyond), count);
  const last = Math.max(first, Math.min(count, sight.to + beyond));
  const scrollTo = useCallback((top: number) => {
    if (ref.current) ref.current.scrollTop = top;
    measure.current();
  }, []);
  const drawAt = useCallback(
    (top: number) => {
      if (!ref.current) return;
      wantedTop.current = Math.max(0, top);
      setSight(sightAt(wantedTop.current, ref.current.clientHeight, pitch));
    },
    [pitch],
  );
  const inSight = Math.min(Math.max(first, sight.from), Math.max(first, last - 1));
  return {
    ref,
    first,
    last,
    inSight,
    page: Math.max(1, sight.to - sight.from - 1),
    height: count * pitch,
    moving,
    scrollTo,
    bring(row) {
      const isFar = row < first || row >= last;
      if (isFar) setHasty(true);
      bring.current(row);
      if (isFar) startTransition(() => setHasty(false));
    },
    drawAt,
  };
}

function sightAt(top: number, height: number, pitch: number): Sight {
  return { from: Math.floor(top / pitch), to: Math.ceil((top + height) / pitch) };
}

/** The nearest element around it that scrolls. */
function scrollParentOf(element: Element): Element | null {
  const parent = element.parentElement;
  if (!parent) return null;
  const { overflowY } = getComputedStyle(parent);
  return overflowY === "auto" || overflowY === "scroll" ? parent : scrollParentOf(parent);
}

/** How much of the list lies above what the scroller shows. */
function hiddenHeight(list: Element, scroller: Element): number {
  const top = scroller.getBoundingClientRect().top + scroller.clientTop;
  return top - list.getBoundingClientRect().top;
}
