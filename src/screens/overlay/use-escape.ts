import { useEffect, useEffectEvent } from "react";

/** Hears the Escape key anywhere on the page. Who hears it first keeps it from the others. */
export function useEscape(isListening: boolean, onEscape: () => void, isFirst = false): void {
  const pressed = useEffectEvent((event: KeyboardEvent) => {
    if (event.key !== "Escape") return;
    if (isFirst) event.stopPropagation();
    onEscape();
  });
  useEffect(() => {
    if (!isListening) return;
    const listen = (event: KeyboardEvent) => pressed(event);
    document.addEventListener("keydown", listen, isFirst);
    return () => document.removeEventListener("keydown", listen, isFirst);
  }, [isListening, isFirst]);
}
