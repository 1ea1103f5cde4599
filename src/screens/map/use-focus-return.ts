import { type RefObject, useLayoutEffect } from "react";
import type { MapCanvasHandle } from "./canvas/types";

/** When a part closes that has the focus, the keyboard goes on at the map. */
export function useFocusReturn(
  part: RefObject<HTMLElement | null>,
  canvas: RefObject<MapCanvasHandle | null>,
): void {
  useLayoutEffect(() => {
    const own = part.current;
    return () => {
      if (own?.contains(document.activeElement)) canvas.current?.focus();
    };
  }, [part, canvas]);
}
