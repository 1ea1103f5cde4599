import type { PatchArticle } from "../../shared/patches/types";
import { postToRead, withNotice, withText } from "./change-copy";
import type { PatchNotesCopy } from "./copy";
import { isRegional, newestPosts } from "./newest-posts";
import type { ReadDoors } from "./read-boards";
import { isSilence, said } from "./request-line";

const MAX_BODIES = 12;
/** So many texts are waited for at once. A wait in vain ends its reader. */
const READERS = 2;

interface TextDoors extends ReadDoors {
  /** As it stands at that moment: a post that is opened meanwhile gets its text there. */
  readonly copy: () => PatchNotesCopy | null;
  readonly show: (copy: PatchNotesCopy) => void;
}

/**
 * Reads the texts that the newest posts lack, and those of maintenance notices that may list no
 * changes. Korea's and Taiwan's posts are read only when they are opened.
 */
export async function readTexts(
  unchecked: readonly PatchArticle[],
  { publisher, log, copy, show }: TextDoors,
): Promise<void> {
  const isLacking = ({ id }: PatchArticle) => postToRead(copy(), id) !== null;
  const lacking = copy()?.articles.filter(post => !isRegional(post) && isLacking(post)) ?? [];
  const queue = newestPosts([...lacking, ...unchecked]).slice(0, MAX_BODIES);
  const readOn = async () => {
    for (let post = queue.shift(); post; post = queue.shift()) {
      const isNotice = unchecked.includes(post);
      if (!isNotice && !isLacking(post)) continue;
      try {
        const read = await publisher.body(post);
        const kept = copy();
        if (kept) show((isNotice ? withNotice : withText)(kept, read));
      } catch (error) {
        log(`notes of ${post.id} not read: ${said(error)}`);
        if (isSilence(error)) return;
      }
    }
  };
  await Promise.all(Array.from({ length: READERS }, readOn));
}
