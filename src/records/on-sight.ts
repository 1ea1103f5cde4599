import { flushSync } from "react-dom";

const waiting = new Set<() => void>();

/** Calls whenever the page comes back into sight, where what it shows may have waited. */
export function onSight(seen: () => void): () => void {
  const own = () => seen();
  waiting.add(own);
  document.addEventListener("visibilitychange", showNewest);
  return () => void waiting.delete(own);
}

/** At once: the next picture would still be the old one. */
function showNewest(): void {
  if (document.hidden) return;
  flushSync(() => {
    for (const seen of [...waiting]) seen();
  });
}
