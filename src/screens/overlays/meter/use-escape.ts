import { usePageEvent } from "../../../use-page-event";

/** Hears the Escape key anywhere on the page. Who hears it first keeps it from the others. */
export function useEscape(isListening: boolean, onEscape: () => void, isFirst = false): void {
  const hear = (event: KeyboardEvent) => {
    if (event.key !== "Escape") return;
    if (isFirst) event.stopPropagation();
    onEscape();
  };
  usePageEvent("keydown", isListening, hear, isFirst);
}
