import { useCallback, useDeferredValue, useMemo, useState } from "react";
import { remembered } from "../../../../shared/remembered";
import { useArrival } from "../../../address/use-arrival";
import { type KeptChoice, keptChoice, useKeptChoice } from "../../../choices/use-kept-choice";
import { forgetScroll } from "../../../controls/use-kept-scroll";
import { DRAWER_SCROLL } from "./DbDrawer";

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

interface PickMemory<Thing> {
  readonly idOf: (thing: Thing) => string | number;
  readonly open: KeptChoice<string | number | null>;
}

/**
 * Stands once beside a section's view, outside of it:
 *
 *     const PICK = pickMemory<PetRecord>(({ id }) => id);
 */
export function pickMemory<Thing>(idOf: PickMemory<Thing>["idOf"]): PickMemory<Thing> {
  return { idOf, open: keptChoice<string | number | null>(null) };
}

/**
 * Which of a section's things has its drawer open. Whoever comes back finds it so, unless a link led there
 * to something else.
 */
export function usePicked<Thing extends object>(
  { idOf, open }: PickMemory<Thing>,
  things: readonly Thing[],
): Picked<Thing> {
  const [id] = useKeptChoice(open);
  const pressed = useMemo(
    () => (id === null ? null : (things.find(thing => idOf(thing) === id) ?? null)),
    [id, things, idOf],
  );
  const [{ choose, onPickOf }] = useState(() => {
    const choose = (next: string | number | null) => {
      forgetScroll(DRAWER_SCROLL);
      open.choose(next);
    };
    const toggle = (thing: Thing) => choose(open.now() === idOf(thing) ? null : idOf(thing));
    return { choose, onPickOf: remembered((thing: Thing) => () => toggle(thing)) };
  });
  useArrival(query => {
    if (query && open.now() !== null) choose(null);
  });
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
    pick: thing => choose(idOf(thing)),
    picking,
    close: () => choose(null),
  };
}
