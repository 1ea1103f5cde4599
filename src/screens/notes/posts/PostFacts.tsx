/*
 * Puts a post's dates and the badge of its kind on one line, for the list without the year and for
 * other places with it on request.
 */
import type { PatchArticle } from "../../../../shared/patches/types";
import { postDate, updatedWords } from "../kit/dates";
import { KIND_WORDS } from "./kinds";

interface PostFactsProps {
  readonly post: PatchArticle;
  readonly withYear?: boolean;
}

/** "18 Nov · Updated 19 Nov", and what kind of post it is. */
export function PostFacts({ post, withYear = false }: PostFactsProps) {
  const { badge } = KIND_WORDS[post.kind];
  // An unreadable date gives an empty text and a missing edit gives null. Both are dropped, so the
  // dot stands only between two dates.
  const dates = [postDate(post, withYear), updatedWords(post)].filter(Boolean).join(" · ");
  return (
    <span className="pn-facts">
      {dates}
      {badge && (
        <span className="tag" data-post={post.kind}>
          {badge}
        </span>
      )}
    </span>
  );
}
