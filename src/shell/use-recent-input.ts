import { useEffect, useState } from "react";

const RECENT_MS = 15_000;

/** Whether the player moved the pointer, the wheel or a key of late. */
export function useRecentInput(): boolean {
  const [isRecent, setRecent] = useState(true);
  useEffect(() => {
    const listeners = new AbortController();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const heed = () => {
      clearTimeout(timer);
      timer = setTimeout(() => setRecent(false), RECENT_MS);
      setRecent(true);
    };
    for (const type of ["pointermove", "pointerdown", "wheel", "keydown", "focus"]) {
      window.addEventListener(type, heed, { signal: listeners.signal, passive: true });
    }
    heed();
    return () => {
      clearTimeout(timer);
      listeners.abort();
    };
  }, []);
  return isRecent;
}
