/** A group of radio buttons within keeps its own stop and keys. */
const STOPS = 'button:not([role="radio"]):not(:disabled), [data-stop]';
const CHOSEN =
  '[aria-checked="true"], [aria-selected="true"], [aria-current]:not([aria-current="false"]), [data-first]';

/**
 * The group of each control whose `tabIndex` is written here; of the others, -1 says that only the
 * pointer needs them.
 */
const groups = new WeakMap<HTMLElement, HTMLElement>();

/** Whether the keyboard gets to a control from a place: all of a group can be reached from within. */
export function isReached(control: HTMLElement, from: Node): boolean {
  return control.tabIndex >= 0 || groups.get(control)?.contains(from) === true;
}

/**
 * The ref of a group of many controls, which the Tab key passes as one (a roving tabindex): arrow keys,
 * Home and End lead from one to the next as they lie on screen. The group is entered where it was left, at first at what
 * is chosen or marked `data-first`. Its controls are buttons, and what is marked `data-stop`.
 */
export function oneStop(container: HTMLElement | null): (() => void) | undefined {
  if (!container) return;
  let stops: HTMLElement[] = [];
  let current: HTMLElement | undefined;
  let isEntered = false;
  const enterAt = (stop: HTMLElement | undefined) => {
    current = stop;
    for (const it of stops) {
      groups.set(it, container);
      const tabIndex = it === stop ? "0" : "-1";
      // A board has more than a hundred, and what is written has to be styled anew.
      if (it.getAttribute("tabindex") !== tabIndex) it.setAttribute("tabindex", tabIndex);
    }
  };
  const readStops = () => {
    stops = [...container.querySelectorAll<HTMLElement>(STOPS)].filter(
      it => it.getAttribute("tabindex") !== "-1" || groups.has(it),
    );
    // What has just come can have the focus already.
    const last = stops.find(it => it === document.activeElement) ?? (isEntered && current);
    const isThere = last && stops.includes(last);
    enterAt(isThere ? last : (stops.find(it => it.matches(CHOSEN)) ?? stops[0]));
  };
  readStops();

  const listeners = new AbortController();
  const { signal } = listeners;
  const stopOf = (event: Event) => stops.find(stop => stop === event.target);
  const enter = (event: Event) => {
    isEntered = true;
    enterAt(stopOf(event) ?? current);
  };
  container.addEventListener("focusin", enter, { signal });
  container.addEventListener(
    "keydown",
    event => {
      const from = stopOf(event);
      if (!from) return;
      const { key, altKey, ctrlKey, metaKey, shiftKey } = event;
      // The browser's way back, which nobody means who moves about in here.
      if (altKey && (key === "ArrowLeft" || key === "ArrowRight")) event.preventDefault();
      if (event.defaultPrevented || altKey || ctrlKey || metaKey || shiftKey) return;
      const next = WAYS[key]?.(from, stops);
      if (!next) return;
      event.preventDefault();
      next.focus();
    },
    { signal },
  );
  // Its controls come and go, and are switched on and off.
  const observer = new MutationObserver(readStops);
  observer.observe(container, { childList: true, subtree: true, attributeFilter: ["disabled"] });
  return () => {
    listeners.abort();
    observer.disconnect();
  };
}

type Way = (from: HTMLElement, stops: readonly HTMLElement[]) => HTMLElement | undefined;

const WAYS: Readonly<Record<string, Way>> = {
  ArrowRight: (from, stops) => beside(from, stops, 1),
  ArrowLeft: (from, stops) => beside(from, stops, -1),
  ArrowDown: (from, stops) => inNextLine(from, stops, 1),
  ArrowUp: (from, stops) => inNextLine(from, stops, -1),
  Home: (_, stops) => stops[0],
  End: (_, stops) => stops.at(-1),
};

/** The nearest in the same line; behind its end the line that follows goes on. */
function beside(from: HTMLElement, stops: readonly HTMLElement[], step: 1 | -1) {
  const start = middleOf(from);
  const line = stops
    .map(stop => ({ stop, ...middleOf(stop) }))
    .filter(other => isInLine(start, other) && (other.x - start.x) * step > 0);
  return (
    nearest(line, other => (other.x - start.x) * step)?.stop ?? stops[stops.indexOf(from) + step]
  );
}

/** Of the nearest line above or below the control that lies straightest over or under this one. */
function inNextLine(from: HTMLElement, stops: readonly HTMLElement[], step: 1 | -1) {
  const start = middleOf(from);
  const others = stops
    .map(stop => ({ stop, ...middleOf(stop) }))
    .filter(other => !isInLine(start, other) && (other.y - start.y) * step > 0);
  const next = nearest(others, other => (other.y - start.y) * step);
  return nearest(
    others.filter(other => next && isInLine(next, other)),
    other => Math.abs(other.x - start.x),
  )?.stop;
}

interface Middle {
  readonly x: number;
  readonly y: number;
  readonly height: number;
}

function middleOf(stop: Element): Middle {
  const { x, y, width, height } = stop.getBoundingClientRect();
  return { x: x + width / 2, y: y + height / 2, height };
}

function isInLine(one: Middle, other: Middle): boolean {
  return Math.abs(one.y - other.y) < Math.max(one.height, other.height) / 2;
}

function nearest<Item>(items: readonly Item[], distance: (item: Item) => number): Item | undefined {
  return items.reduce<Item | undefined>(
    (best, item) => (best === undefined || distance(item) < distance(best) ? item : best),
    undefined,
  );
}
