import { useReducer } from "react";

/** Rows come and go and share pictures: without this, each would ask for a missing one anew. */
const missing = new Set<string>();
const ASK_AGAIN_MS = 5 * 60_000;

/** What an `img` needs; null while the picture can't be had. */
export function usePicture(address: string | null): { src: string; onError: () => void } | null {
  const [, redraw] = useReducer((times: number) => times + 1, 0);
  if (address === null || missing.has(address)) return null;
  const onError = () => {
    missing.add(address);
    setTimeout(() => missing.delete(address), ASK_AGAIN_MS);
    redraw();
  };
  return { src: address, onError };
}
