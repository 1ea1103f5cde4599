import { type ReactNode, useDeferredValue } from "react";

/**
 * Draws its content a moment after the page: for what stands further down and would hold up what is
 * read first.
 */
export function Later({ children }: { readonly children: ReactNode }) {
  return useDeferredValue(true, false) && children;
}
