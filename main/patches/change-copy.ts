import type { PatchArticle } from "../../shared/patches/types";
import type { PatchBoard } from "./boards";
import { holdsChanges } from "./changes";
import { MAX_QUIET, type PatchNotesCopy } from "./copy";
import { newestPosts } from "./newest-posts";

/** The post with that id, when its text is missing or an older one. */
export function postToRead(copy: PatchNotesCopy | null, id: string): PatchArticle | null {
  const post = copy?.articles.find(article => article.id === id);
  return post && (!post.blocks || copy?.unpictured.includes(id)) ? post : null;
}

/** Takes a post that was read, unless the copy has got a newer one meanwhile. */
export function withText(copy: PatchNotesCopy, read: PatchArticle): PatchNotesCopy {
  const isRead = ({ id, updatedAt }: PatchArticle) =>
    id === read.id && updatedAt === read.updatedAt;
  if (!copy.articles.some(isRead)) return copy;
  return {
    ...copy,
    articles: copy.articles.map(article => (isRead(article) ? read : article)),
    unpictured: copy.unpictured.filter(id => id !== read.id),
  };
}

/** Takes a maintenance notice that was read: as a post when it lists changes, else as a quiet one. */
export function withNotice(copy: PatchNotesCopy, read: PatchArticle): PatchNotesCopy {
  const { id, updatedAt, blocks } = read;
  if (holdsChanges(blocks ?? []))
    return { ...copy, articles: newestPosts([...copy.articles, read]) };
  const others = copy.quiet.filter(notice => notice.id !== id);
  return { ...copy, quiet: [...others, { id, updatedAt }].slice(-MAX_QUIET) };
}

/** Takes all milestones of the Chronicle in the place of those before. */
export function withChronicle(
  copy: PatchNotesCopy,
  milestones: readonly PatchArticle[],
  chronicleAt: number,
): PatchNotesCopy {
  const posts = copy.articles.filter(({ board }) => board !== "chronicle");
  return { ...copy, articles: newestPosts([...posts, ...milestones]), chronicleAt };
}

/** Boards that were switched off leave nothing in the copy. */
export function without(boards: readonly PatchBoard[], copy: PatchNotesCopy): PatchNotesCopy {
  const aliases = boards.map(({ alias }) => alias);
  const names = boards.map(({ board }) => board);
  return {
    ...copy,
    articles: copy.articles.filter(({ board }) => !names.includes(board)),
    paging: Object.fromEntries(
      Object.entries(copy.paging).filter(([alias]) => !aliases.includes(alias)),
    ),
  };
}
