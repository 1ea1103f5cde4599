/** A form that opens later than this is not the one that was typed for. */
const OPENS_MS = 1_000;

/**
 * Who adds one thing after the other sends a form, and has pressed Enter for the next one and begun with its
 * name before half a second is over. By the letters that press is told from a slip: they make up for it, and
 * stand in the form's field once it is open.
 */
export function typingOn() {
  let dropped: HTMLElement | null = null;
  let letters = "";
  let since = 0;
  return {
    /** A press of Enter on this control was taken for a slip. */
    mayFollow(control: HTMLElement) {
      dropped = control;
      letters = "";
    },

    /** Whether a key is a letter for the form that isn't open yet. */
    takes({ key, ctrlKey, altKey, metaKey, target, timeStamp }: KeyboardEvent): boolean {
      if (!dropped || key === "Shift") return false;
      const isLetter = key.length === 1 && !ctrlKey && !altKey && !metaKey;
      // A space alone presses the control itself.
      if (target !== dropped || !isLetter || (key === " " && letters === "")) {
        dropped = null;
        return false;
      }
      letters += key;
      if (letters.length > 1) return true;
      since = timeStamp;
      dropped.click();
      return true;
    },

    onFocus({ target, timeStamp }: FocusEvent) {
      const isOpened = dropped && letters !== "" && timeStamp - since < OPENS_MS;
      dropped = null;
      if (!isOpened || !isField(target as Element)) return;
      const field = target as HTMLInputElement;
      field.setRangeText(letters, field.value.length, field.value.length, "end");
      field.dispatchEvent(new Event("input", { bubbles: true }));
    },
  };
}

export const isField = (element: Element) => element.matches("input, textarea");
