import { useEffect, useEffectEvent } from "react";
import { useLocation, useSearchParams } from "react-router";
import { useOwnAddress } from "./use-own-address";

/**
 * Follows a link's word, as that of `/checklist?task=duty`. It leaves the address then, so that the
 * same link is an arrival again when it is followed again.
 */
export function useLinkWord(key: string, follow: (word: string) => void): void {
  const [query] = useSearchParams();
  const readdress = useOwnAddress();
  const word = query.get(key);
  const { key: arrival } = useLocation();
  const arrive = useEffectEvent((arrived: string) => {
    follow(arrived);
    readdress({ search: "" }, { replace: true });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the arrival says when, not what.
  useEffect(() => {
    if (word !== null) arrive(word);
  }, [word, arrival]);
}
