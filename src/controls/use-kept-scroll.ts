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
      pane.scrollTop = place?.subject === subject ? place.top : 0;
      // Not when it goes: what has gone before it has let it shrink.
      const keep = () => void left.set(name, { subject, top: pane.scrollTop });
      pane.addEventListener("scroll", keep, { passive: true });
      return () => pane.removeEventListener("scroll", keep);
    },
    [name, subject],
  );
}
