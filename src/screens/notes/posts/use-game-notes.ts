import { useCallback, useDeferredValue, useEffect, useMemo, useState } from "react";
import type { PatchArticle } from "../../../../shared/patches/types";
import { storedChoice, useKeptChoice } from "../../../choices/use-kept-choice";
import { matchesWords } from "../kit/search";
import { type NotesListState, useNotesList } from "../kit/use-notes-list";
import {
  byKind,
  KIND_FILTERS,
  type KindFilter,
  kindCounts,
  kindFrom,
  visibleFilters,
} from "./kinds";
import { forgetFailedPictures } from "./PostPicture";
import { type PatchNotes, usePatchNotes } from "./use-patch-notes";
import { type Reading, usePostReading } from "./use-post-reading";

const NO_POSTS: readonly PatchArticle[] = [];
const FILTER = storedChoice("corvanta.patches.kind", kindFrom);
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

  // What is being read stays, also when newer posts come in above it.
  const [last, setLast] = useState<{ subject: string; id: string | null }>({ subject, id: null });
  const kept = last.subject === subject ? last.id : null;
  const postOf = (id: string | null) => entries.find(entry => entry.id === id);
  const shown = postOf(picked) ?? postOf(kept) ?? entries[0] ?? null;
  const id = shown?.id ?? null;
  if (last.subject !== subject || last.id !== id) setLast({ subject, id });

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
    ...{ posts, filters, filter, setFilter, counts, entries, shown },
    reading: reading === "unasked" && isComing ? "opening" : reading,
  };
}
