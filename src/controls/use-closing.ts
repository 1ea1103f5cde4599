import { useState } from "react";
import { flushSync } from "react-dom";
import { handFocus } from "./hand-focus";
import { useEscape } from "./use-escape";

/** What opened something stands beside it: from a bar that sticks to the edge the page would scroll away. */
const STILL = { preventScroll: true };

/**
 * For whatever opens within a page, as a form or a question does: answers how its own button closes it, and
 * lets Escape do the same. The focus that was inside returns to what had it before; one that was elsewhere,
 * as in a search field, stays there.
 */
export function useClosing(onClose: () => void): () => void {
  const [giveBack] = useState(wayBack);
  function close() {
    flushSync(onClose);
    if (document.activeElement === document.body) giveBack();
  }
  useEscape(true, close);
  return close;
}

/** Remembers what has the focus. */
function wayBack(): () => void {
  const opener = document.activeElement as HTMLElement;
  const around: Element[] = [];
  for (let it = opener.parentElement; it; it = it.parentElement) around.push(it);
  return () => {
    if (opener.isConnected) return handFocus(opener, STILL);
    // A question stands in the place of the tools that led to it: they have been drawn anew.
    const place = around.find(it => it.isConnected);
    const again = [...(place?.querySelectorAll("button") ?? [])].find(
      it => it.textContent === opener.textContent && it.ariaLabel === opener.ariaLabel,
    );
    if (again) handFocus(again, STILL);
  };
}
