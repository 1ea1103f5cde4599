import { type RefCallback, useCallback } from "react";

/** By the pane's name how far it was scrolled, and what it showed; for as long as the page lives. */
const left = new Map<string, { readonly subject: string; readonly top: number }>();

/**
 * The ref of a tab's pane: whoever comes back to the tab finds the pane scrolled as it was left. With
 * another subject it begins at its top.
 */
export function useKeptScroll(name: string, subject = ""): RefCallback<HTMLElement> {
  return useCallback(
    pane => {
      if (!pane) return;
      const place = left.get(name);
      const top = place?.subject === subject ? place.top : 0;
      const listeners = new AbortController();
      const options = { passive: true, signal: listeners.signal };
      // What stands further down may come a moment later. By then the player may have scrolled on.
      const growth = new MutationObserver(goThere);
      function goThere() {
        if (pane) pane.scrollTop = top;
        if (pane && pane.scrollTop > top - 1) growth.disconnect();
      }
      growth.observe(pane, { childList: true, subtree: true });
      for (const own of ["wheel", "pointerdown", "keydown"]) {
        pane.addEventListener(own, () => growth.disconnect(), options);
      }
      goThere();
      // Not when it goes: what has gone before it has let it shrink.
      const keep = () => void left.set(name, { subject, top: pane.scrollTop });
      pane.addEventListener("scroll", keep, options);
      return () => {
        growth.disconnect();
        listeners.abort();
      };
    },
    [name, subject],
  );
}
