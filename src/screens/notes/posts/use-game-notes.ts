import { useEffect, useMemo, useState } from "react";
import type { PatchArticle } from "../../../../shared/patches/types";
import { matchesWords } from "../kit/search";
import { type NotesListState, useNotesList } from "../kit/use-notes-list";
import { byKind, KIND_FILTERS, type KindFilter, kindCounts, visibleFilters } from "./kinds";
import { forgetFailedPictures } from "./PostPicture";
import { type PatchNotes, usePatchNotes } from "./use-patch-notes";
import { type Reading, usePostReading } from "./use-post-reading";

const NO_POSTS: readonly PatchArticle[] = [];

/** All that the section of the game's notes shows and remembers while the tab is open. */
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
  const [chosen, setFilter] = useState<KindFilter>("all");
  const filters = notes.view ? visibleFilters(notes.view.sources) : KIND_FILTERS;
  // The chip of a board that was switched off holds again once the board is back.
  const filter = filters.some(({ id }) => id === chosen) ? chosen : "all";

  const list = useNotesList(filter);
  const { words, picked } = list;
  const matched = useMemo(() => posts.filter(post => matchesWords(post, words)), [posts, words]);
  const counts = useMemo(() => kindCounts(matched), [matched]);
  const entries = useMemo(() => byKind(matched, filter), [matched, filter]);
  const shown = entries.find(({ id }) => id === picked) ?? entries[0] ?? null;
  const reading = usePostReading(shown, picked, notes.readBody);
  return { ...notes, list, posts, filters, filter, setFilter, counts, entries, shown, reading };
}
