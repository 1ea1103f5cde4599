import { handFocus } from "./hand-focus";
import { isReached } from "./one-stop";

const STOPS = "button, input, textarea, a[href], [tabindex='0']";

/**
 * The ref of a part in which controls go with their own press, as a list's "Delete" does, or are
 * switched off by it: the focus goes to what took the place, or waits beside what is off, and doesn't
 * fall to the top of the page. The shell has it for every tab; an overlay's window takes it itself.
 */
export function keepFocus(part: HTMLElement | null): (() => void) | undefined {
  if (!part) return;
  let focused: Element | null = null;
  let isByKeys = false;
  let isHeir = false;
  /** Off, with the focus beside it. */
  let off: Element | null = null;
  const listeners = new AbortController();
  const { signal } = listeners;
  const onFocus = ({ target }: Event) => {
    focused = target as Element;
    isByKeys = focused.matches(":focus-visible");
  };
  // Whoever presses beside all controls has left the last one: it may go without an heir. The
  // browser tells of a control that goes in the same words, but then it isn't there any more.
  const onLeave = ({ target }: Event) =>
    void setTimeout(() => {
      const isLeft = document.activeElement !== target && (target as Element).isConnected;
      if (focused === target && isLeft) focused = null;
    });
  part.addEventListener("focusin", onFocus, { signal });
  part.addEventListener("focusout", onLeave, { signal });
  // The rest of the press, and what a held key repeats, were meant for what is gone.
  const onKey = (event: KeyboardEvent) => {
    isHeir &&= event.repeat || event.type === "keypress";
    if (isHeir) event.preventDefault();
  };
  part.addEventListener("keydown", onKey, { capture: true, signal });
  part.addEventListener("keypress", onKey, { capture: true, signal });

  const observer = new MutationObserver(records => {
    if (off && !off.matches(":disabled")) {
      // The player may have scrolled on meanwhile.
      const isWaiting = document.activeElement === off.parentElement;
      if (isWaiting) (off as HTMLElement).focus({ preventScroll: true });
      off = null;
    }
    if (!focused || (focused.isConnected && !focused.matches(":disabled"))) return;
    const lost = focused;
    focused = null;
    const { activeElement } = document;
    if (activeElement !== document.body && activeElement !== lost) return;
    if (lost.isConnected) {
      off = lost;
      isHeir = waitBeside(lost);
      return;
    }
    // What can't take the focus, being disabled or hidden, leaves it where it is.
    isHeir = heirsOf(lost, part, records).some(stop => {
      // A pointer's press doesn't scroll the page.
      handFocus(stop, { preventScroll: !isByKeys });
      return document.activeElement === stop;
    });
  });
  observer.observe(part, { childList: true, subtree: true, attributeFilter: ["disabled"] });
  return () => {
    listeners.abort();
    observer.disconnect();
  };
}

/** Another control would take the next press for its own: a stepper's "+" must not become its "−". */
function waitBeside(off: Element): boolean {
  const place = off.parentElement;
  if (!place) return false;
  if (!place.hasAttribute("tabindex")) {
    place.tabIndex = -1;
    place.addEventListener("blur", () => place.removeAttribute("tabindex"), { once: true });
  }
  place.focus({ preventScroll: true });
  return true;
}

/** What comes after the place of an element that has gone; then what came before, from the end. */
function heirsOf(gone: Element, part: Element, records: readonly MutationRecord[]): HTMLElement[] {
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
  const stops = [...part.querySelectorAll<HTMLElement>(STOPS)].filter(it => isReached(it, list));
  const heirs = [...stops.filter(isAfter), ...stops.filter(stop => !isAfter(stop)).reverse()];
  // A row's "Leave it so" hands on to that of the next: another Enter must not press "Undo" there.
  const name = gone.getAttribute("aria-label");
  const isTwin = (stop: Element) =>
    stop.parentElement === heirs[0]?.parentElement && stop.getAttribute("aria-label") === name;
  return name ? [...heirs.filter(isTwin), ...heirs] : heirs;
}

function follows(node: Node, other: Node): boolean {
  return (other.compareDocumentPosition(node) & Node.DOCUMENT_POSITION_FOLLOWING) !== 0;
}
