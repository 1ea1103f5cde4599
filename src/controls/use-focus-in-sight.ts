import { useEffect } from "react";
import { showWhole } from "./show-whole";

/** For a list that the player's own press puts in another `order`: the keyboard goes along with what moves. */
export function useFocusInSight(order: string): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is what the list is drawn by.
  useEffect(() => {
    const { activeElement } = document;
    if (activeElement?.matches(":focus-visible")) showWhole(activeElement);
  }, [order]);
}
