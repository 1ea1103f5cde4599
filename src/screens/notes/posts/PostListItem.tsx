/*
 * Draws one post as a button that hands its id to onPick. A chronicle gets a banner with the
 * summary laid into its strip; other kinds get a small picture and the summary under the facts.
 */
import { memo } from "react";
import type { PatchArticle } from "../../../../shared/patches/types";
import { Highlighted } from "../kit/Highlighted";
import { KIND_WORDS } from "./kinds";
import { PostFacts } from "./PostFacts";
import { PostPicture } from "./PostPicture";

interface PostListItemProps {
  readonly post: PatchArticle;
  /** Among all posts. */
  readonly place: number;
  /**
   * Compared by identity, like the other props: an equal but new list would draw each row again.
   */
  readonly words: readonly string[];
  /**
   * A flag instead of the shown id, so that choosing another post changes this prop for two rows
   * only.
   */
  readonly isShown: boolean;
  /**
   * Has to stay the same function between drawings, or memo spares nothing.
   */
  readonly onPick: (id: string) => void;
}

/** A post in the list. There are two hundred: only those that changed are drawn again. */
export const PostListItem = memo(function PostListItem({
  post,
  place,
  words,
  isShown,
  onPick,
}: PostListItemProps) {
  const { id, kind, title, summary, images } = post;
  const { language, summary: standIn } = KIND_WORDS[kind];
  const isMilestone = kind === "chronicle";
  return (
    <button
      type="button"
      className="pn-entry"
      data-milestone={isMilestone}
      aria-current={isShown || undefined}
      onClick={() => onPick(id)}
    >
      {isMilestone ? (
        <span className="pn-strip">
          <PostPicture images={images} place={place} size="banner" />
          {summary && <span className="pn-tagline cut">{summary}</span>}
        </span>
      ) : (
        <PostPicture images={images} place={place} size="thumb" />
      )}
      <span className="pn-words">
        <b lang={language} title={title}>
          <Highlighted text={title} words={words} />
        </b>
        <PostFacts post={post} />
        {!isMilestone && summary && <small lang={language}>{summary}</small>}
        {!summary && standIn && <small>{standIn}</small>}
      </span>
    </button>
  );
});
