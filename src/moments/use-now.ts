import { useEffect, useState } from "react";
import { onSight } from "../records/on-sight";

/** The time, read anew every so many milliseconds while somebody sees the page. */
export function useNow(everyMs: number): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const read = () => setNow(Date.now());
    const timer = setInterval(() => document.hidden || read(), everyMs);
    const stop = onSight(read);
    return () => {
      clearInterval(timer);
      stop();
    };
  }, [everyMs]);
  return now;
}
