import { startTransition, useCallback, useEffect, useMemo, useState } from "react";
import { searchWords } from "../../../../shared/search";
import { keptChoices, useKeptChoice } from "../../../choices/use-kept-choice";
import { useLongReturn } from "./use-long-return";

const SEARCH_PAUSE_MS = 200;
/** So many of the newest months are open by themselves. */
const OPEN_MONTHS = 2;

/** What a player does to a list of notes. */
export interface NotesListState {
  /** As it is typed. */
  readonly query: string;
  readonly search: (query: string) => void;
  /** Of the query, after a pause in typing; the same list until they change. */
  readonly words: readonly string[];
  /** Changes with the search and the filter. */
  readonly subject: string;
  /** The id of the entry that was chosen last. */
  readonly picked: string | null;
  readonly pick: (id: string) => void;
  /** Months that were opened (true) or closed (false) by hand. */
  readonly folds: Folds;
  readonly fold: (month: string, isOpen: boolean) => void;
}

type Folds = Readonly<Record<string, boolean>>;

const NO_FOLDS: Folds = {};
const queryOf = keptChoices("");
const pickedOf = keptChoices<string | null>(null);
const foldedOf = keptChoices<{ readonly subject: string; readonly folds: Folds }>({
  subject: "",
  folds: NO_FOLDS,
});

/**
 * Whoever looks something up in another tab while reading finds the list as it was, and after days away
 * what is new. Months that were folded by hand are forgotten with every other search or filter.
 */
export function useNotesList(name: string, filter = ""): NotesListState {
  const [query, search] = useKeptChoice(queryOf(name));
  const [searched, setSearched] = useState(() => searchWords(query).join(" "));
  const [picked, pick] = useKeptChoice(pickedOf(name));
  useLongReturn(name, () => {
    search("");
    pick(null);
  });
  useEffect(() => {
    const pause = setTimeout(() => {
      // Two hundred entries are drawn piece by piece, so that typing goes on meanwhile.
      startTransition(() => setSearched(searchWords(query).join(" ")));
    }, SEARCH_PAUSE_MS);
    return () => clearTimeout(pause);
  }, [query]);
  const words = useMemo(() => (searched ? searched.split(" ") : []), [searched]);

  const subject = `${filter} ${searched}`;
  const [folded, setFolded] = useKeptChoice(foldedOf(name));
  const isOther = folded.subject !== subject;
  const folds = isOther ? NO_FOLDS : folded.folds;
  useEffect(() => {
    if (isOther) setFolded({ subject, folds: NO_FOLDS });
  }, [isOther, subject, setFolded]);
  const fold = useCallback(
    (month: string, isOpen: boolean) =>
      setFolded({ subject, folds: { ...folds, [month]: isOpen } }),
    [subject, folds, setFolded],
  );
  return { query, search, words, subject, picked, pick, folds, fold };
}

/** The place counts from the newest month. */
export function isMonthOpen(
  month: string,
  place: number,
  { folds, words }: Pick<NotesListState, "folds" | "words">,
  shownMonth: string | null,
): boolean {
  return folds[month] ?? (words.length > 0 || place < OPEN_MONTHS || month === shownMonth);
}
