import { isField, typingOn } from "./typing-on";

/** Two presses of Enter within this time are one, as by a mouse. */
const DOUBLE_MS = 500;

interface Entered {
  readonly target: Element;
  readonly control: Element;
  readonly at: number;
}

/**
 * Keeps a part of the page from the second press of a double click, or of Enter, when that falls on another
 * control than the first: a list has moved up, or a card has closed, and nobody meant what lies there now. The
 * shell has it for every tab; an overlay's window takes it itself.
 *
 * The same goes for a control that asks at its first press and does it at the next one: nobody has read the
 * question yet. It has `data-asking` meanwhile, or stands in what has it.
 */
export function ignoreStrayPresses(part: HTMLElement | null): (() => void) | undefined {
  if (!part) return;
  const listeners = new AbortController();
  const options = { capture: true, signal: listeners.signal };
  const ignore = (event: Event) => {
    event.preventDefault();
    event.stopPropagation();
  };

  let clicked: Element | null = null;
  const onClick = (event: MouseEvent) => {
    const control = controlOf(event.target as Element);
    if (event.detail < 2) clicked = control;
    else if (control !== clicked || isAsking(control)) ignore(event);
  };
  part.addEventListener("click", onClick, options);

  const typing = typingOn();
  part.addEventListener("focusin", typing.onFocus, options);
  let entered: Entered | null = null;
  const onKey = (event: KeyboardEvent) => {
    if (typing.takes(event)) return ignore(event);
    const last = entered;
    const { key, repeat, timeStamp: at } = event;
    const target = event.target as HTMLElement;
    const control = controlOf(target);
    if (!repeat) entered = key === "Enter" ? { target, control, at } : null;
    if (key !== "Enter" || !last || (control === last.control && !isAsking(control))) return;
    // From field to field it leads as fast as anybody types.
    if (isField(target) || (!repeat && at - last.at >= DOUBLE_MS)) return;
    ignore(event);
    // Only what opens a form may be pressed for the letters that follow.
    const opens = target.matches("[aria-expanded=false]:not([aria-haspopup])");
    if (opens && !repeat && isField(last.target)) typing.mayFollow(target);
  };
  part.addEventListener("keydown", onKey, options);
  return () => listeners.abort();
}

const isAsking = (control: Element) => control.closest("[data-asking]") !== null;

/** A label's press comes a second time, from its field. A picture with a name is part of what it stands in. */
export function controlOf(target: Element): Element {
  return (
    target.closest("label") ??
    target.closest("button, a, input, [role]:not([role='img'])") ??
    target
  );
}
