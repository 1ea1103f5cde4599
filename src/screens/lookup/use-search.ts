import { useRef } from "react";
import type { SearchQuery, SearchResult } from "../../../shared/lookup/types";
import { bridge } from "../../bridge";
import { type Answered, useAnswer } from "../../lookup/use-answer";

const SEARCH_PAUSE_MS = 350;
export const SHORTEST_NAME = 2;

/** Searches while the player types, and at once with every new submit. */
export function useSearch(query: SearchQuery, submits: number): Answered<SearchResult> {
  const isLongEnough = query.keyword.length >= SHORTEST_NAME;
  // A name that is there from the start was not typed just now.
  const submitted = useRef(isLongEnough ? null : submits);
  function pause() {
    const isTyped = submitted.current === submits;
    submitted.current = submits;
    return isTyped ? SEARCH_PAUSE_MS : 0;
  }
  const question = isLongEnough ? JSON.stringify([query, submits]) : null;
  return useAnswer(question, () => bridge.searchCharacters(query), pause);
}
