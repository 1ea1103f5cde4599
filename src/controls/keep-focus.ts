const STOPS = "button, input, textarea, a[href], [tabindex='0']";

/**
 * The ref of a part in which controls go with their own press, as a list's "Delete" does: the focus
 * goes to what took the place, and not to the top of the page.
 */
export function keepFocus(part: HTMLElement | null): (() => void) | undefined {
  if (!part) return;
  let focused: Element | null = null;
  let isHeir = false;
  const listeners = new AbortController();
  const { signal } = listeners;
  part.addEventListener("focusin", ({ target }) => (focused = target as Element), { signal });
  // The rest of the press, and what a held key repeats, were meant for what is gone.
  const onKey = (event: KeyboardEvent) => {
    isHeir &&= event.repeat || event.type === "keypress";
    if (isHeir) event.preventDefault();
  };
  part.addEventListener("keydown", onKey, { capture: true, signal });
  part.addEventListener("keypress", onKey, { capture: true, signal });

  const observer = new MutationObserver(records => {
    if (!focused || focused.isConnected) return;
    const gone = focused;
    focused = null;
    if (document.activeElement !== document.body) return;
    // What can't take the focus, being disabled or hidden, leaves it where it is.
    isHeir = heirsOf(gone, part, records).some(stop => {
      stop.focus();
      return document.activeElement === stop;
    });
  });
  observer.observe(part, { childList: true, subtree: true });
  return () => {
    listeners.abort();
    observer.disconnect();
  };
}

/** What comes after the place of an element that has gone; then what came before, from the end. */
function heirsOf(gone: Node, part: Element, records: readonly MutationRecord[]): HTMLElement[] {
  const removalOf = (node: Node) =>
    records.findLast(({ removedNodes }) => [...removedNodes].some(it => it.contains(node)));
  const removal = removalOf(gone);
  let before = removal?.previousSibling ?? null;
  while (before && !before.isConnected) before = removalOf(before)?.previousSibling ?? null;
  // The last of a list leaves its place to the one above it.
  if (before instanceof Element && !before.nextElementSibling) before = before.previousSibling;

  const list = removal?.target ?? part;
  const isAfter = (stop: Node) =>
    before
      ? follows(stop, before) && !before.contains(stop)
      : list.contains(stop) || follows(stop, list);
  const stops = [...part.querySelectorAll<HTMLElement>(STOPS)].filter(stop => stop.tabIndex >= 0);
  return [...stops.filter(isAfter), ...stops.filter(stop => !isAfter(stop)).reverse()];
}

function follows(node: Node, other: Node): boolean {
  return (other.compareDocumentPosition(node) & Node.DOCUMENT_POSITION_FOLLOWING) !== 0;
}
