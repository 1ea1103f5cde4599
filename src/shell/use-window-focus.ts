import { useSyncExternalStore } from "react";

/** Whether the player is in this window, and not in the game. */
export function useWindowFocus(): boolean {
  return useSyncExternalStore(listen, () => document.hasFocus());
}

function listen(onChange: () => void): () => void {
  const listeners = new AbortController();
  for (const type of ["focus", "blur"]) {
    window.addEventListener(type, onChange, { signal: listeners.signal });
  }
  return () => listeners.abort();
}
