import { useCallback, useDeferredValue, useEffect, useMemo } from "react";
import type { PatchArticle } from "../../../../shared/patches/types";
import { keptChoice, useKeptChoice } from "../../../choices/use-kept-choice";
import { matchesWords } from "../kit/search";
import { useLongReturn } from "../kit/use-long-return";
import { type NotesListState, useNotesList } from "../kit/use-notes-list";
import { byKind, KIND_FILTERS, type KindFilter, kindCounts, visibleFilters } from "./kinds";
import { forgetFailedPictures } from "./PostPicture";
import { type PatchNotes, usePatchNotes } from "./use-patch-notes";
import { type Reading, usePostReading } from "./use-post-reading";

const NO_POSTS: readonly PatchArticle[] = [];
const FILTER = keptChoice<KindFilter>("all");
/** The post in which the player scrolled last, and the list that it stood in. */
const SCROLLED = keptChoice<{ readonly subject: string; readonly id: string } | null>(null);
const NO_IDS: readonly string[] = [];

/** All that the section of the game's notes shows and remembers. */
export interface GameNotes extends PatchNotes {
  readonly list: NotesListState;
  readonly posts: readonly PatchArticle[];
  readonly filters: typeof KIND_FILTERS;
  readonly filter: KindFilter;
  readonly setFilter: (filter: KindFilter) => void;
  /** Of the posts that the search finds. */
  readonly counts: ReadonlyMap<KindFilter, number>;
  /** What the list holds. */
  readonly entries: readonly PatchArticle[];
  /** The post in the reader. */
  readonly shown: PatchArticle | null;
  /** For when the player scrolls in it. */
  readonly onScrolled: () => void;
  readonly reading: Reading;
}

export function useGameNotes(): GameNotes {
  useEffect(forgetFailedPictures, []);
  const notes = usePatchNotes();
  const posts = notes.view?.articles ?? NO_POSTS;
  const [chosen, setFilter] = useKeptChoice(FILTER);
  const filters = notes.view ? visibleFilters(notes.view.sources) : KIND_FILTERS;
  // The chip of a board that was switched off holds again once the board is back.
  const filter = filters.some(({ id }) => id === chosen) ? chosen : "all";

  // The pressed chip shows at once, and its posts a moment later.
  const listed = useDeferredValue(filter);

  const notesList = useNotesList("posts", listed);
  const { words, picked, subject } = notesList;
  const matched = useMemo(() => posts.filter(post => matchesWords(post, words)), [posts, words]);
  const counts = useMemo(() => kindCounts(matched), [matched]);
  const entries = useMemo(() => byKind(matched, listed), [matched, listed]);

  // What is being read stays when newer posts come in above it; else the newest shows.
  const [scrolled, setScrolled] = useKeptChoice(SCROLLED);
  useLongReturn("scrolled post", () => setScrolled(null));
  const postOf = (id: string | null | undefined) => entries.find(entry => entry.id === id);
  const read = scrolled?.subject === subject ? scrolled.id : null;
  const shown = postOf(picked) ?? postOf(read) ?? entries[0] ?? null;
  const onScrolled = () => {
    if (shown && shown.id !== read) setScrolled({ subject, id: shown.id });
  };

  const outdated = notes.view?.outdated ?? NO_IDS;
  const { reading, retry } = usePostReading(shown, picked, outdated, notes.readBody);
  // The newest texts come with the boards.
  const isComing =
    notes.busy !== null && (shown?.board === "updates" || shown?.board === "announcements");
  const pickPost = notesList.pick;
  const pick = useCallback(
    (id: string) => {
      retry();
      pickPost(id);
    },
    [retry, pickPost],
  );
  return {
    ...notes,
    list: { ...notesList, pick },
    ...{ posts, filters, filter, setFilter, counts, entries, shown, onScrolled },
    reading: reading === "unasked" && isComing ? "opening" : reading,
  };
}
