import type { SearchRow } from "../../../shared/lookup/types";
import { listOf } from "../../../shared/untrusted";
import { readStored, store } from "../../choices/page-storage";
import { sameRef, searchRowFrom } from "./search-rows";

const RECENT_KEY = "corvanta.lookup.recent";
const RECENT_KEPT = 8;

/** The characters opened last, newest first. */
export function readRecent(): readonly SearchRow[] {
  let stored: unknown;
  try {
    stored = JSON.parse(readStored(RECENT_KEY) ?? "[]");
  } catch {
    return [];
  }
  return listOf(stored)
    .flatMap(row => searchRowFrom(row) ?? [])
    .slice(0, RECENT_KEPT);
}

/** Puts a character first, keeps the list, and answers it. */
export function keepRecent(recent: readonly SearchRow[], opened: SearchRow): readonly SearchRow[] {
  const others = recent.filter(row => !sameRef(opened, row));
  const kept = [opened, ...others].slice(0, RECENT_KEPT);
  store(RECENT_KEY, JSON.stringify(kept));
  return kept;
}
