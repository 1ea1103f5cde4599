import {
  EMPTY_PATCH_NOTES,
  type PatchBoardName,
  type PatchNotesView,
} from "../../shared/patches/types";
import type { PatchBoard } from "./boards";
import type { PatchNotesCopy } from "./copy";

interface Shown extends Pick<PatchNotesView, "sources" | "error" | "failed"> {
  readonly copy: PatchNotesCopy | null;
  /** Those that are switched on. */
  readonly boards: readonly PatchBoard[];
}

/** What the tab is told. */
export function viewOf({ copy, boards, sources, error, failed }: Shown): PatchNotesView {
  const isShown = (name: PatchBoardName) =>
    name === "chronicle" || boards.some(({ board }) => board === name);
  const walks = boards.map(({ alias }) => copy?.paging[alias]);
  const begun = walks.flatMap(walk => walk?.at ?? []);
  return {
    ...EMPTY_PATCH_NOTES,
    articles: copy?.articles.filter(({ board }) => isShown(board)) ?? [],
    outdated: copy?.unpictured ?? [],
    fetchedAt: copy?.fetchedAt ?? null,
    stale: error !== null,
    error,
    sources,
    history: {
      complete: walks.every(walk => walk?.next === null),
      at: begun.length > 0 ? Math.min(...begun) : null,
    },
    failed: failed.filter(isShown),
  };
}
