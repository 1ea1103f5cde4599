import { useEffect, useEffectEvent, useState } from "react";
import type { Character, SearchRow } from "../../../shared/lookup/types";
import { keepRecent, readRecent } from "./recent";
import { searchRowOf } from "./search-rows";

/** The characters opened last. The one that is opened now goes first. */
export function useRecent(opened: Character | null): readonly SearchRow[] {
  const [recent, setRecent] = useState(readRecent);
  const keep = useEffectEvent((character: Character) =>
    setRecent(keepRecent(recent, searchRowOf(character))),
  );
  useEffect(() => {
    if (opened) keep(opened);
  }, [opened]);
  return recent;
}
