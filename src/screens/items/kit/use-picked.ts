import { useCallback, useDeferredValue, useState } from "react";
import { remembered } from "../../../../shared/remembered";

export interface Picked<Thing> {
  /** What the drawer tells of; null while it is closed. It follows a press a moment later. */
  readonly picked: Thing | null;
  /** The same at once, for a page that measures what its drawer changes. */
  readonly pressed: Thing | null;
  readonly pick: (thing: Thing) => void;
  readonly close: () => void;
  /** For a row or tile: a press opens its drawer, or closes it again. */
  readonly picking: (thing: Thing) => { readonly isPicked: boolean; readonly onPick: () => void };
}

/** Which of a section's things has its drawer open. Whoever comes back finds it closed. */
export function usePicked<Thing extends object>(): Picked<Thing> {
  const [pressed, setPressed] = useState<Thing | null>(null);
  const [onPickOf] = useState(() =>
    remembered((thing: Thing) => () => setPressed(open => (open === thing ? null : thing))),
  );
  // It changes with what is picked alone, and `onPick` never, so that a list may hold on to the rows
  // it has drawn.
  const picking = useCallback(
    (thing: Thing) => ({ isPicked: thing === pressed, onPick: onPickOf(thing) }),
    [pressed, onPickOf],
  );
  return {
    // The row shows its press at once. Beside a drawer the list has another width, and all its rows are
    // laid out anew: that may take a moment.
    picked: useDeferredValue(pressed),
    pressed,
    pick: setPressed,
    picking,
    close: () => setPressed(null),
  };
}
