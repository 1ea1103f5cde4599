import { useArrival } from "./use-arrival";
import { useOwnAddress } from "./use-own-address";

/** Follows a link's word, as that of `/checklist?task=duty`, which leaves the address then. */
export function useLinkWord(key: string, follow: (word: string) => void): void {
  const readdress = useOwnAddress();
  useArrival(query => {
    const word = new URLSearchParams(query).get(key);
    if (word === null) return;
    follow(word);
    readdress({ search: "" }, { replace: true });
  });
}
