import type { RefObject } from "react";
import { usePageEvent } from "../use-page-event";

/** Tells of a press anywhere outside the element, for lists and popovers that close then. */
export function useOutsidePress(
  element: RefObject<Element | null>,
  isListening: boolean,
  onPress: () => void,
): void {
  const hear = ({ target }: PointerEvent) => {
    if (!element.current?.contains(target as Node)) onPress();
  };
  // First, so that a handler that stops the event does not keep a list open.
  usePageEvent("pointerdown", isListening, hear, true);
}
