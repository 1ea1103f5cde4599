/*
 * Keeps a stored list of up to eight characters: each one opened moves to the front, and stored
 * data is read row by row, so an unreadable row drops out alone.
 */
import { useEffect } from "react";
import type { Character, SearchRow } from "../../../shared/lookup/types";
import { listOf } from "../../../shared/untrusted";
import { storedChoice, useKeptChoice } from "../../choices/use-kept-choice";
import { sameRef, searchRowFrom, searchRowOf } from "./search-rows";

const MOST = 8;
const RECENT = storedChoice("corvanta.lookup.recent", readRecent);

/** The characters opened last. The one that is opened now goes first. */
export function useRecent(opened: Character | null): readonly SearchRow[] {
  const [recent, keep] = useKeptChoice(RECENT);
  useEffect(() => {
    if (!opened) return;
    // Read from the store and not from `recent`, which as a dependency would run the effect again
    // after each `keep`.
    const others = RECENT.now().filter(row => !sameRef(opened.ref, row));
    keep([searchRowOf(opened), ...others].slice(0, MOST));
  }, [opened, keep]);
  return recent;
}

function readRecent(stored: unknown): readonly SearchRow[] {
  return listOf(stored)
    .flatMap(row => searchRowFrom(row) ?? [])
    .slice(0, MOST);
}
