import { useEffect, useEffectEvent } from "react";
import { useSearchParams } from "react-router";
import { useOwnAddress } from "../../../use-own-address";

const LONGEST_QUERY = 80;

/** Other tabs and sections open a section with `?q=<text>`. The search is made once, then leaves the address. */
export function useLinkedSearch(searchFor: (query: string) => void): void {
  const [params] = useSearchParams();
  const readdress = useOwnAddress();
  const query = params.get("q");
  const follow = useEffectEvent((text: string) => {
    searchFor(text.slice(0, LONGEST_QUERY));
    readdress({ search: "" }, { replace: true });
  });
  useEffect(() => {
    if (query !== null) follow(query);
  }, [query]);
}
