/**
 * Keeps a part of the page from the second press of a double click when that falls on another control
 * than the first: a list has moved up, or a card has closed, and nobody meant what lies there now. The
 * shell has it for every tab; an overlay's window takes it itself.
 */
export function ignoreStrayPresses(part: HTMLElement | null): (() => void) | undefined {
  if (!part) return;
  let pressed: Element | null = null;
  const onClick = (event: MouseEvent) => {
    const control = controlOf(event.target as Element);
    if (event.detail < 2) pressed = control;
    else if (control !== pressed) {
      event.preventDefault();
      event.stopPropagation();
    }
  };
  part.addEventListener("click", onClick, { capture: true });
  return () => part.removeEventListener("click", onClick, { capture: true });
}

/** A label's press comes a second time, from its field. A picture with a name is part of what it stands in. */
export function controlOf(target: Element): Element {
  return (
    target.closest("label") ??
    target.closest("button, a, input, [role]:not([role='img'])") ??
    target
  );
}
