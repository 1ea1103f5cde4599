import { useEffect, useEffectEvent } from "react";
import { useEscape } from "./use-escape";

/** The Encounters panel closes with a click anywhere on the plate, or with Escape. */
export function useCloseEncounters(isOpen: boolean, onClose: () => void): void {
  useEscape(isOpen, onClose);
  const clicked = useEffectEvent(({ target }: MouseEvent) => {
    // Its own button turns the panel over.
    if (!(target as Element).closest("[data-encounters]")) onClose();
  });
  useEffect(() => {
    if (!isOpen) return;
    const listen = (event: MouseEvent) => clicked(event);
    document.addEventListener("click", listen);
    return () => document.removeEventListener("click", listen);
  }, [isOpen]);
}
