import { useCallback, useState } from "react";

export interface Picked<Thing> {
  /** What the drawer tells of; null while it is closed. */
  readonly picked: Thing | null;
  readonly pick: (thing: Thing) => void;
  readonly close: () => void;
  /** For a row or tile: a press opens its drawer, or closes it again. */
  readonly picking: (thing: Thing) => { readonly isPicked: boolean; readonly onPick: () => void };
}

/** Which of a section's things has its drawer open. Whoever comes back finds it closed. */
export function usePicked<Thing>(): Picked<Thing> {
  const [picked, setPicked] = useState<Thing | null>(null);
  const pick = useCallback((thing: Thing | null) => setPicked(() => thing), []);
  // It changes with what is picked alone, so that a list may hold on to the rows it has drawn.
  const picking = useCallback(
    (thing: Thing) => {
      const isPicked = thing === picked;
      return { isPicked, onPick: () => pick(isPicked ? null : thing) };
    },
    [picked, pick],
  );
  return { picked, pick, picking, close: () => pick(null) };
}
