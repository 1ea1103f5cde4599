import { useEscape } from "../../../controls/use-escape";
import { usePageEvent } from "../../../use-page-event";

/** The Encounters panel closes with a click anywhere on the plate, or with Escape. */
export function useCloseEncounters(isOpen: boolean, onClose: () => void): void {
  useEscape(isOpen, onClose);
  usePageEvent("click", isOpen, ({ target }) => {
    // Its own button turns the panel over.
    if (!(target as Element).closest("[data-encounters]")) onClose();
  });
}
