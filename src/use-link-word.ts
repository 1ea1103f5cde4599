import { useEffect, useEffectEvent } from "react";
import { useNavigation, useSearchParams } from "react-router";

/**
 * Follows a link's word, as that of `/checklist?task=duty`. It leaves the address then, so that the
 * same link is an arrival again when it is followed again.
 */
export function useLinkWord(key: string, follow: (word: string) => void): void {
  const [query, setQuery] = useSearchParams();
  const { state } = useNavigation();
  const word = query.get(key);
  const arrive = useEffectEvent((arrived: string) => {
    follow(arrived);
    // A page may come when the player is on the way to the next one: this would call him back.
    if (state === "idle") setQuery({}, { replace: true });
  });
  useEffect(() => {
    if (word !== null) arrive(word);
  }, [word]);
}
