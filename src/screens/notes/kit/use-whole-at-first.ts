import { useEffect, useState } from "react";

const seen = new Set<string>();

/**
 * Whether a pane that else lays out only what is in sight has to lay out all: when the player comes back to
 * it, since how far he had scrolled counts in true heights. The browser remembers them from then on.
 */
export function useWholeAtFirst(name: string): boolean {
  const [isWhole, setWhole] = useState(() => seen.has(name));
  useEffect(() => {
    seen.add(name);
    // The heights are taken after the first frame has been laid out.
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => setWhole(false));
    });
    return () => cancelAnimationFrame(frame);
  }, [name]);
  return isWhole;
}
