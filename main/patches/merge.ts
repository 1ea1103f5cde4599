import {
  type PatchArticle,
  type PatchKind,
  type PatchPicture,
  UPDATES_BOARD_URL,
} from "../../shared/patches/types";
import type { BoardPost } from "./answers";
import { articleUrl, type PatchBoard } from "./boards";
import { holdsChanges } from "./changes";
import { type PatchNotesCopy, READER_VERSION } from "./copy";
import { announcementKind } from "./kinds";
import { newestPosts } from "./newest-posts";
import { type BoardRead, when } from "./walk";

interface Merged {
  readonly copy: PatchNotesCopy;
  /** Maintenance notices show only once their text is known to list changes. */
  readonly unchecked: readonly PatchArticle[];
}

/** The copy with what the boards listed. Their texts are read after it. */
export function merge(
  old: PatchNotesCopy | null,
  boards: readonly PatchBoard[],
  reads: readonly BoardRead[],
  now: number,
): Merged {
  const before = new Map(old?.articles.map(post => [post.id, post]));
  const quiet = new Map(old?.quiet.map(({ id, updatedAt }) => [id, updatedAt]));
  const outdated = new Set(old?.unpictured);
  const met = new Set<string>();
  const posts: PatchArticle[] = [];
  const unchecked: PatchArticle[] = [];
  const take = (post: PatchArticle) => {
    const { id, kind, updatedAt, blocks } = post;
    if (met.has(id)) return;
    met.add(id);
    if (kind !== "maintenance" || holdsChanges(blocks ?? [])) posts.push(post);
    else if (quiet.get(id) !== updatedAt) unchecked.push(post);
  };
  for (const { board, items } of reads) {
    for (const item of items) {
      const { id, updatedAt } = item;
      const kind = board.kind ?? announcementKind(item.title, id);
      if (!kind) continue;
      const known = before.get(id);
      if (known?.blocks && known.updatedAt !== updatedAt) outdated.add(id);
      take(listed(board, kind, item, known, outdated.has(id)));
    }
  }
  for (const post of standing(old, boards, reads)) take(post);
  const articles = newestPosts(posts);
  const isUpdatesRead = reads.some(({ board }) => board.board === "updates");
  const walks = reads.map(({ board, walk }) => [board.alias, walk]);
  return {
    copy: {
      fetchedAt: isUpdatesRead ? now : (old?.fetchedAt ?? null),
      articles,
      unpictured: articles.map(({ id }) => id).filter(id => outdated.has(id)),
      paging: { ...old?.paging, ...Object.fromEntries(walks) },
      chronicleAt: old?.chronicleAt ?? null,
      quiet: old?.quiet ?? [],
      reader: READER_VERSION,
    },
    unchecked,
  };
}

/** A post as its board lists it, with the text that it had, also when it was edited since. */
function listed(
  { board }: PatchBoard,
  kind: PatchKind,
  { id, title, postedAt, updatedAt, thumbnails }: BoardPost,
  old: PatchArticle | undefined,
  isOutdated: boolean,
): PatchArticle {
  const { blocks = null, summary = "", images = [] } = old?.blocks ? old : {};
  const pictureOf = (small: string): PatchPicture =>
    images.find(picture => picture.small === small) ?? { small, large: small };
  return {
    id,
    board,
    kind,
    title,
    postedAt,
    updatedAt,
    url: articleUrl(board, id) ?? UPDATES_BOARD_URL,
    summary,
    blocks,
    images: blocks && !isOutdated ? images : thumbnails.map(pictureOf),
  };
}

/** Old posts stand where no read reached; those that one should have met are gone from their board. */
function standing(
  old: PatchNotesCopy | null,
  boards: readonly PatchBoard[],
  reads: readonly BoardRead[],
): readonly PatchArticle[] {
  const isStanding = ({ board: name, postedAt }: PatchArticle) => {
    if (name === "chronicle") return true;
    const read = reads.find(({ board }) => board.board === name);
    if (read) return !read.whole && when(postedAt) < read.spanOldest;
    return boards.some(({ board }) => board === name);
  };
  return old?.articles.filter(isStanding) ?? [];
}
