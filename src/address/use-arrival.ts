import { useEffect, useEffectEvent } from "react";
import { useLocation } from "react-router";

/**
 * Hands on the query of each address that leads to the page. A link that has done its work leaves the
 * address, and may come again before that is drawn: it is an arrival of its own though nothing changed.
 */
export function useArrival(read: (query: string) => void): void {
  const { search, key } = useLocation();
  const arrive = useEffectEvent(read);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the key says when, not what.
  useEffect(() => arrive(search), [search, key]);
}
