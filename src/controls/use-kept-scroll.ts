import { type RefCallback, useCallback } from "react";

/** By the pane's name how far it was scrolled, and what it showed; for as long as the page lives. */
const left = new Map<string, { readonly subject: string; readonly top: number }>();

/** Panes that may have been scrolled. */
const drawn = new WeakSet<HTMLElement>();

/** How long what stands further down may take to come. */
const GROWTH_MS = 3_000;

/** The pane begins at its top again. */
export function forgetScroll(name: string): void {
  left.delete(name);
}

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
      const { signal } = listeners;
      // Not when it goes: what has gone before it has let it shrink.
      const keep = () => void left.set(name, { subject, top: pane.scrollTop });
      pane.addEventListener("scroll", keep, { passive: true, signal });
      const isNew = !drawn.has(pane);
      drawn.add(pane);
      // A new pane is at its top. To ask for that would have the page laid out before it is whole.
      if (isNew && top === 0) return () => listeners.abort();

      // What stands further down may come a moment later. What comes after the player has gone on,
      // wherever that was, is something else.
      const growth = new MutationObserver(goThere);
      const wait = setTimeout(() => growth.disconnect(), GROWTH_MS);
      function goThere() {
        if (pane) pane.scrollTop = top;
        if (pane && pane.scrollTop > top - 1) growth.disconnect();
      }
      growth.observe(pane, { childList: true, subtree: true });
      for (const own of ["wheel", "pointerdown", "keydown"]) {
        window.addEventListener(own, () => growth.disconnect(), {
          capture: true,
          passive: true,
          signal,
        });
      }
      goThere();
      return () => {
        clearTimeout(wait);
        growth.disconnect();
        listeners.abort();
      };
    },
    [name, subject],
  );
}
