import type { PatchArticle } from "../../shared/patches/types";
import { boardOf } from "./boards";
import { when } from "./walk";

const MAX_ARTICLES = 200;

/** Whether a post comes from a board that the player switched on. */
export function isRegional({ board }: Pick<PatchArticle, "board">): boolean {
  return boardOf(board)?.source != null;
}

/**
 * Tells of one post after another whether there is room for it. The regional boards have room of their
 * own: with two posts in each week they would push the Global ones out.
 */
export function roomForPosts(): (post: Pick<PatchArticle, "board">) => boolean {
  const left = { regional: MAX_ARTICLES, others: MAX_ARTICLES };
  return post => left[isRegional(post) ? "regional" : "others"]-- > 0;
}

/** As many as are kept, newest first. */
export function newestPosts(posts: Iterable<PatchArticle>): PatchArticle[] {
  return [...posts].sort((a, b) => when(b.postedAt) - when(a.postedAt)).filter(roomForPosts());
}
