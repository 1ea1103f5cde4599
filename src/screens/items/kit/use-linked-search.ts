import { useLinkWord } from "../../../use-link-word";

const LONGEST_QUERY = 80;

/** Other tabs and sections open a section with `?q=<text>`. */
export function useLinkedSearch(searchFor: (query: string) => void): void {
  useLinkWord("q", text => searchFor(text.slice(0, LONGEST_QUERY)));
}
