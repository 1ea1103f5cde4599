import { type RefObject, useEffect, useEffectEvent } from "react";

/** Tells of a press anywhere outside the element, for lists and popovers that close then. */
export function useOutsidePress(
  element: RefObject<Element | null>,
  listening: boolean,
  onPress: () => void,
): void {
  const pressed = useEffectEvent((event: PointerEvent) => {
    if (!element.current?.contains(event.target as Node)) onPress();
  });
  useEffect(() => {
    if (!listening) return;
    // On the way down, so that a handler that stops the event does not keep a list open.
    const listen = (event: PointerEvent) => pressed(event);
    document.addEventListener("pointerdown", listen, true);
    return () => document.removeEventListener("pointerdown", listen, true);
  }, [listening]);
}
