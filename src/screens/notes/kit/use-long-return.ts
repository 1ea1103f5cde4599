import { useEffectEvent, useLayoutEffect } from "react";
import { isYoung } from "../../../../shared/is-young";
import { HOUR } from "../../../../shared/units";

/** After that time a player comes for what is new, not for where he was. */
const LONG_MS = 12 * HOUR;
const leftAt = new Map<string, number>();

/** Calls when the player comes back after half a day or more: to the tab, or to the window with it. */
export function useLongReturn(name: string, onReturn: () => void): void {
  const tell = useEffectEvent(onReturn);
  useLayoutEffect(() => {
    const leave = () => void leftAt.set(name, Date.now());
    const come = () => {
      const left = leftAt.get(name);
      leftAt.delete(name);
      if (left !== undefined && !isYoung(left, Date.now(), LONG_MS)) tell();
    };
    const turn = () => (document.hidden ? leave() : come());
    come();
    document.addEventListener("visibilitychange", turn);
    return () => {
      document.removeEventListener("visibilitychange", turn);
      leave();
    };
  }, [name]);
}
